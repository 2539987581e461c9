using Vantor.Testing;

// dotnet run -c Release --project tools/Trades [-- COUNT [FIRST]]: plays random trades on a bad line in eight processes and names the seeds that fail.
// With "logins" before the numbers a player logs in while the line ends after so many bytes as the seed says.
return args is ["logins", .. var places]
    ? await Seeds.Play(places, CutLogin.Length, "logins", CutLogin.Play, place => $"cut after {place} bytes", "logins")
    : await Seeds.Play(args, 2000, "games", RandomTrades.Play, seed => "trades on a bad line");
