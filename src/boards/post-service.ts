import { ApiClient } from '@/foundation/http/api-client';
import { ERROR_NULL_RESPONSE } from '@/foundation/http/failure';
import { path } from '@/foundation/http/path';
import { bodyOf } from '@/foundation/http/reply';
import { createPostImage } from '@/foundation/photos/image-service';

const posts = { version: '5.2' };

/** @unused The older API for posts. New code uses `BoardService`. */
export const PostService = {
  async createPost(post: object): Promise<unknown> {
    return bodyOf(await ApiClient.postData('/posts', post, posts));
  },

  async getPostById({ id }: { id: number }): Promise<unknown> {
    return (await ApiClient.getData(path`/posts/${id}`, null, posts)).data;
  },

  async getPosts(query: object): Promise<unknown> {
    return (await ApiClient.getData('/posts', query, posts)).data;
  },

  async deletePost({ postId }: { postId: number }): Promise<true> {
    if ((await ApiClient.deleteData(path`/posts/${postId}`, null, posts)).status !== 204)
      throw new Error(ERROR_NULL_RESPONSE);
    return true;
  },

  createPostImage,
};
