namespace Vantor.ContentTool;

/// <summary>Everybody who can fight in the party. Professions that no member has yet go by the profession's name.</summary>
public static class PartyMembers
{
    const string Hero = "wild brown hair, goggles, teal jacket, red scarf, grey trousers";

    /// <summary>He begins with his fists.</summary>
    public static readonly Figure UnarmedHero = new Person(Hero);

    public static readonly (string Id, Figure Figure)[] All =
    [
        ("main1", new Person(Hero, "rifle")),
        ("main2", new Person("red cap, brown hair, red jacket, white shirt, blue trousers", "wrench")),
        ("main3", new Person("woman, tied red hair, olive coat, sand scarf, brown trousers", "machine gun")),
        ("main3Story", new Person("woman, tied red hair, olive coat, sand scarf, brown trousers", "machine gun")),
        ("chisun", new Person("stern, cropped white hair, crimson coat, grey scarf, black trousers", "rifle")),
        ("maindog1", new Dog("dusk stone1-4", "dusk stone1-4", "bark1 rust2-5", "teal2-3")),
        ("Nurse", new Person("woman, blond bun, white dress, red scarf, white trousers", "syringe")),
        ("Wrestlers", new Person("big, stern, bald, tanned, black moustache, red vest, yellow shirt, blue trousers")),
        ("Dancer", new Person("woman, dark, tied violet hair, yellow dress, teal scarf, teal trousers")),
        ("Artist", new Person("long blond hair, blond moustache, violet coat, white scarf, black trousers", "brush")),
        ("Bear", new Bear("big, furry, tan bear, olive vest, red scarf, tan trousers")),
    ];
}
