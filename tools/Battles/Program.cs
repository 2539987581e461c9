using Vantor.Testing;

// dotnet run -c Release --project tools/Battles [-- COUNT [FIRST]]: plays random battles in eight processes and names the seeds that fail.
// A seed that failed is played again with COUNT 1 and the seed as FIRST.
// "-- boss COUNT [FIRST [SAVE]]" tells what a party that comes from the end of the story does to the world boss, or the one of a save.
if (args is ["boss", ..])
{
    int count = args.Length > 1 ? int.Parse(args[1]) : 5, first = args.Length > 2 ? int.Parse(args[2]) : 1;
    for (int seed = first; seed < first + count; seed++)
    {
        var (rounds, damage, frames) = BossHunters.Fight(seed, args.ElementAtOrDefault(3));
        Console.WriteLine($"{seed}: {damage} damage in {rounds} rounds, {frames / 3600.0:0.0} minutes");
    }
    return 0;
}
// "-- fair PARTY GROUP [COUNT [SHELL]]" fights with the party that the story plans for a stage of "PictureBook -- whole", or with that of a save.
if (args is ["fair", var party, var group, ..])
{
    for (int seed = 1; seed <= (args.Length > 3 ? int.Parse(args[3]) : 10); seed++)
        Console.WriteLine(FairFight.Play(party, group, seed, args.ElementAtOrDefault(4)));
    return 0;
}
return await Seeds.Play(args, 20000, "battles", RandomBattle.Play, seed => RandomBattle.Groups[seed % RandomBattle.Groups.Length]);
