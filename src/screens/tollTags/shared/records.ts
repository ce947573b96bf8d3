/*
 * What the tag issuer knows of a customer, in his own spelling. Screens and stand-in bank share it.
 */

export interface TagCustomer {
  /** "1" is a company. */
  CUSTOMERTYPE: string;
  TOTALVEHICLES: string;
}

export interface Vehicle {
  VEHICLENUMBER: string;
  VEHICLECLASSID: string;
  TAGID: string;
  CURRENTBALANCE: string;
  RCNUMBER: string;
  COMMERCIALVEHICLE: string;
  LOCATION: string;
  /** Of the tag, in words. */
  TAGSTATUS?: string;
}

export interface VehicleClass {
  VEHICLECLASSID: string;
  VEHICLECLASSNAME: string;
  MININUMRECHARGEAMOUNT: string;
  SECURITYDEPOSIT: string;
  TAGCOST: string;
}

/** Kinds of transactions, as the history is asked for them. */
export const transactionKinds = { toll: '1', recharge: '2', cashback: '3', transfer: '4' } as const;

export interface TagTransaction {
  TRANSACTIONID: string;
  /** "23-Dec-2026". */
  TRANSACTIONDATE: string;
  VEHICLENUMBER: string;
  /** Where or how: a toll plaza, an account. */
  DESCRIPTION: string;
  CREDITAMT: string;
  DEBITAMT: string;
}

/** A toll plaza that a vehicle has passed. */
export interface TollPassage {
  LATITUDE: string;
  LONGITUDE: string;
  VEHICLENUMBER: string;
  TOLLID: string;
  TOLLNAME: string;
}

/** What a tag holds at this moment. */
export interface TagBalance {
  TAGID: string;
  CURRENTBALANCE: string;
}

/** A vehicle for which a tag was ordered. */
export interface OrderedVehicle {
  /** Of the order. */
  TRANSACTIONID: string;
  VEHICLENUMBER: string;
  /** "23-Dec-2026". */
  ORDERDATE: string;
  /** How it stands, in words. */
  STATUS: string;
}

/** What belongs to a PIN code. */
export interface TagPlace {
  STATEID: string;
  STATENAME: string;
  CITYID: string;
  CITYNAME: string;
}

/** A tag as the look-up of vehicle numbers tells of it. */
export interface RegisteredTag {
  CHASSISNUMBER: string;
  TAGID: string;
  BARCODE: string;
  STATUS: string;
  VEHICLENUMBER: string;
  REMARKS: string;
  /** "0": the number can be changed. */
  VRNSTATUS: string;
}

/** The first entry says what came of the request; the others hold what was asked for. */
export type TagResponse = [{ STATUSCODE: string; STATUS: string }, ...object[]];

/** Where the issuer hasn't answered himself, the bank says why in one of the messages. */
export interface TagReply {
  ErrorMessage?: string;
  FastTagRes?: { Response?: TagResponse; ErrorMessage?: string };
}
