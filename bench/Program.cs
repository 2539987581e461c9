using System.Reflection;
using Vantor.Bench;
using Vantor.Engine;

// dotnet run -c Release --project bench [-- NAME ...]: measures everything, or the subjects named.
// A subject is a class with a public static method Measure(), in a file of its own.

// Changing maps saves the game, which must not happen in the folder that this was started in.
Files.Data = Path.Combine(AppContext.BaseDirectory, "data");
Scenes.Define("bench", () => []);
foreach (var subject in Assembly.GetExecutingAssembly().GetTypes().OrderBy(type => type.Name, StringComparer.Ordinal))
{
    if (subject.GetMethod("Measure", BindingFlags.Public | BindingFlags.Static, Type.EmptyTypes) is not { } measure) continue;
    if (args.Length > 0 && !args.Contains(subject.Name, StringComparer.OrdinalIgnoreCase)) continue;
    Console.WriteLine(subject.Name);
    Scenes.Load("bench");
    Host.Step();
    measure.CreateDelegate<Action>()();
}
foreach (var line in Log.Lines) if (line.Level == LogLevel.Error) Console.WriteLine(line.Text);
