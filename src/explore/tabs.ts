/** The tabs of the home page. */
export type HomeTab = 'events' | 'posts' | 'training';

/** The tabs of the page "Explore". */
export type ExploreTab = 'events' | 'groups' | 'coaches' | 'community';
