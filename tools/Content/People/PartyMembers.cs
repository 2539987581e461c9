/*
 * Lists the party's fighters, each as an id and the figure that draws it, with the look given in
 * words or, for the dog, in ramps.
 */
namespace Vantor.ContentTool;

/// <summary>Everybody who can fight in the party. Professions that no member has yet go by the profession's name.</summary>
public static class PartyMembers
{
    /// <summary>
    /// The words are parsed when this list is set up, so one that Look cannot read surfaces as a
    /// TypeInitializationException. main3 and main3Story have the same words and therefore the same
    /// lots for chin, eyes and ground.
    /// </summary>
    public static readonly (string Id, Figure Figure)[] All =
    [
        ("main1", new Person("wild brown hair, goggles, teal jacket, red scarf, grey trousers")),
        ("main2", new Person("red cap, brown hair, red jacket, white shirt, blue trousers")),
        ("main3", new Person("woman, tied red hair, olive coat, sand scarf, brown trousers")),
        ("main3Story", new Person("woman, tied red hair, olive coat, sand scarf, brown trousers")),
        ("chisun", new Person("stern, cropped white hair, crimson coat, grey scarf, black trousers")),
        ("maindog1", new Dog("dusk stone1-4", "dusk stone1-4", "bark1 rust2-5", "teal2-3")),
        ("Nurse", new Person("woman, blond bun, white dress, red scarf, white trousers")),
        ("Wrestlers", new Person("big, stern, bald, tanned, black moustache, red vest, yellow shirt, blue trousers")),
        ("Dancer", new Person("woman, dark, tied violet hair, yellow dress, teal scarf, teal trousers")),
        ("Artist", new Person("long blond hair, blond moustache, violet coat, white scarf, black trousers")),
        ("Bear", new Bear("big, furry, tan bear, olive vest, red scarf, tan trousers")),
    ];
}
