/** What a customer logs in with. Phones know their users by it. */
export type UserId = string & { readonly of?: 'user' };

/** The number of a customer's record at the bank. The compiler refuses one where the other is meant. */
export type CustomerId = string & { readonly of?: 'customer' };
