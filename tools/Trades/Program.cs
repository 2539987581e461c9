using Vantor.Testing;

// dotnet run -c Release --project tools/Trades [-- COUNT [FIRST]]: plays random trades on a bad line in eight processes and names the seeds that fail.
return await Seeds.Play(args, 2000, "games", RandomTrades.Play, seed => "trades on a bad line");
