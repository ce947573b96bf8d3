/** The bank's clocks show Indian time, wherever its machine is. */
process.env.TZ = 'Asia/Kolkata';
