using Vantor.Testing;

// dotnet run -c Release --project tools/Battles [-- COUNT [FIRST]]: plays random battles in eight processes and names the seeds that fail.
// A seed that failed is played again with COUNT 1 and the seed as FIRST.
return await Seeds.Play(args, 20000, "battles", RandomBattle.Play, seed => RandomBattle.Groups[seed % RandomBattle.Groups.Length]);
