using Vantor.Testing;

// dotnet run -c Release --project tools/Teams [-- [boss] COUNT [SEED]]: two games, each in a process of its own, form a team on one server and fight together,
// while lines are cut, frames get lost and games end. Names the seeds after which somebody waits for ever, or the two do not see the same.
// With "boss" first, they fight the world boss; with "hunt" they are strong enough for it, and the server says how much he has lost.
// "-- pictures" takes the pictures of both windows, "-- pictures ENEMY" every line of a battle in TestResults, and one word more names what the two bring along (TeamGame.Packs).
switch (args)
{
    case [TeamGame.Host or TeamGame.Guest, var port, var content, var seed, var how, var enemies, var luggage]:
        using (var pictures = how == Pictures.Mode ? new Pictures(args[0], enemies) : null)
            return TeamGame.Play(args[0], int.Parse(port), int.Parse(content), new(int.Parse(seed), enemies, luggage), how, pictures == null ? null : pictures.Watch);
    case [Pictures.Mode, .. var what]:
        TeamGame.Compare(new(Pictures.Seed, what.ElementAtOrDefault(0) ?? "", what.ElementAtOrDefault(1) ?? ""), show: true, Pictures.Mode);
        return 0;
    case [TeamGame.Boss or TeamGame.Hunt, .. var numbers]: return await Play(numbers, args[0]);
    default: return await Play(args);
}

static Task<int> Play(string[] numbers, params string[] mode)
{
    TeamGame.Plan Plan(int seed) => new(seed, string.Concat(mode));
    return Seeds.Play(numbers, 40, "games", seed => TeamGame.Compare(Plan(seed), show: numbers is ["1", ..]), seed => Plan(seed).ToString(), mode);
}
