/**
 * Services with rules of their own, as `src/dormant/README.md` describes them. One that is missing here is plain: its body
 * travels as the screen built it.
 */
export const interfaces: object[] = [];
