using Vantor.Testing;

// dotnet run -c Release --project tools/Trades [-- COUNT [FIRST]]: plays random trades on a bad line in eight processes and names the seeds that fail.
// With "goods" before the numbers things go to the market and come by mail. With "spending" guns
// devour each other and tanks cost diamonds, with "prizes" it is the event's chests, shells and merchant. With "logins" the line ends after so many bytes as the seed says.
return args switch
{
    ["logins", .. var places] => await Seeds.Play(places, CutLogin.Length, "logins", CutLogin.Play, place => $"cut after {place} bytes", "logins"),
    ["goods", .. var seeds] => await Seeds.Play(seeds, 500, "games", RandomGoods.Play, seed => "goods on their way", "goods"),
    ["spending", .. var seeds] => await Seeds.Play(seeds, 500, "games", RandomSpending.Play, seed => "upgrades and tanks for diamonds", "spending"),
    ["prizes", .. var seeds] => await Seeds.Play(seeds, 500, "games", RandomPrizes.Play, seed => "chests, shells and the merchant", "prizes"),
    _ => await Seeds.Play(args, 2000, "games", RandomTrades.Play, seed => "trades on a bad line"),
};
