using Vantor.Testing;

// dotnet run -c Release --project tools/Keys [-- COUNT [FIRST]]: presses keys at random, 200 on a map and 100 in the menu for each seed,
// in eight processes, and names the seeds that fail. A seed that failed is played again with COUNT 1 and the seed as FIRST.
// With "talks" before the numbers it goes to eight people and things instead, answers at random, and closes the program in the middle.
return args is ["talks", .. var numbers]
    ? await Seeds.Play(numbers, RandomTalks.ThingCount * 10, "games", RandomTalks.Play, RandomTalks.Thing, "talks")
    : await Seeds.Play(args, 500, "games", seed => RandomKeys.OnMap(seed, 200) + RandomKeys.InMenu(seed, 100), RandomGame.Place);
