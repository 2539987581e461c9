/*
 * Turns a line of words into the traits and colours that the drawing classes ask for. The
 * constructor cuts the words into phrases and hands each to Read, which takes the last word as the
 * thing and those before it as its dye or cut; what Read does not know goes to ReadBuild, which
 * throws on an unknown word. Scarves, trousers and grounds without a named dye are drawn by lot in
 * OneOf when the property is read. The lots come from the words themselves, so the same words give
 * the same person.
 */
namespace Vantor.ContentTool;

/// <summary>
/// How somebody looks, read from words: <c>"old, woman, grey bun, black dress, violet shawl, lamp"</c>. Map figure, portrait
/// and battle figure are drawn from the same look. Colours stand before the thing they belong to. A shirt that follows
/// another garment is worn below it.
/// </summary>
public sealed class Look
{
    static readonly Dictionary<string, Ramp> Skins = new()
    {
        ["fair"] = "skin1-4", ["pale"] = "skin2-4 stone6", ["tanned"] = "sand1 skin1-3", ["dark"] = "bark1 sand1 sand2 skin1", ["sooty"] = "ink dusk stone1 stone2",
        ["furry"] = "bark1 sand1-3",
    };

    /// <summary>Five tones: the figures on the map use the middle three, larger pictures all.</summary>
    static readonly Dictionary<string, Ramp> Dyes = new()
    {
        ["black"] = "ink ink dusk stone1 stone2", ["grey"] = "dusk stone1-4", ["white"] = "stone1 stone3-6",
        ["brown"] = "ink bark1 sand1-3", ["tan"] = "bark1 sand1-4", ["sand"] = "sand1-4 sand6", ["blond"] = "sand1 sand2 sand4 sand6-7",
        ["crimson"] = "ink rust1-4", ["red"] = "bark1 rust2-5", ["orange"] = "rust2-6", ["yellow"] = "sand1 sand3 rust5-6 sand7",
        ["olive"] = "ink olive2-5", ["green"] = "ink olive2 acid1 olive5-6", ["teal"] = "ink teal1-4", ["blue"] = "ink blue1-4",
        ["violet"] = "ink violet1-4", ["pink"] = "violet1-4 skin4",
    };

    /// <summary>
    /// Must stand below Dyes: static fields are set in the order of the text, and Some reads Dyes.
    /// </summary>
    static readonly Dictionary<string, Ramp> UsualTrousers = Some("grey", "brown", "blue", "olive"), UsualScarves = Some("white", "red", "teal", "blue", "sand");

    /// <summary>Dark and light, behind portraits.</summary>
    static readonly Dictionary<string, Ramp> Grounds = new()
    {
        ["blue"] = "blue2-3", ["olive"] = "olive2-3", ["teal"] = "teal2-3", ["grey"] = "stone1-2", ["red"] = "rust2-3", ["violet"] = "violet2-3", ["sand"] = "sand2-3",
    };

    readonly string _words;
    /// <summary>
    /// Name of the garment's dye, empty while none is named. Read uses it to tell a shirt worn
    /// below from one that is the garment itself, and OneOf leaves this colour out. After "red
    /// jacket" it is red, so "white shirt" goes to Below.
    /// </summary>
    string _coatDye = "";
    Ramp? _hairDye, _below, _trousers;

    public Look(string words)
    {
        _words = words;
        foreach (string phrase in words.Split(", ")) Read(phrase.Split(' '));
        // Portraits look up the cut of the hair whenever there is no hat, so one of the two must
        // be known.
        if (Hat == "" && Hair == "") throw new ArgumentException($"Hair or hat is missing: {words}");
    }

    public static implicit operator Look(string words) => new(words);

    public string Hair { get; private set; } = "";
    public string Hat { get; private set; } = "";
    public string Face { get; private set; } = "";
    public string Garment { get; private set; } = "shirt";
    public string Thing { get; private set; } = "";
    public bool HasGoggles { get; private set; }
    public bool HasScarf { get; private set; }
    public bool IsWoman { get; private set; }
    public bool IsOld { get; private set; }
    public bool IsChild { get; private set; }
    public bool IsBig { get; private set; }
    public bool IsTall { get; private set; }
    public bool IsAsleep { get; private set; }
    public bool IsStern { get; private set; }

    public bool IsBare => Hat == "" && Hair is "bald" or "crest";

    public Ramp Skin { get; private set; } = Skins["fair"];
    /// <summary>
    /// Worked out on reading, so "old" may stand before or after the hair.
    /// </summary>
    public Ramp HairDye => _hairDye ?? Dyes[IsOld ? "white" : "brown"];
    public Ramp HatDye { get; private set; } = Dyes["grey"];
    public Ramp Coat { get; private set; } = Dyes["tan"];

    /// <summary>Scarf, mask, or the shirt below the coat.</summary>
    public Ramp Below => _below ?? OneOf(UsualScarves);

    public Ramp Trousers => Garment == "overalls" ? Coat : _trousers ?? OneOf(UsualTrousers);

    public Ramp Ground => OneOf(Grounds);

    /// <summary>The letters of the typed layers in this look's colours. Few layers use the darkest and the lightest tones.</summary>
    public Slots Slots() => new()
    {
        ["abcd"] = Skin, ["i123I"] = HairDye, ["gABCD"] = HatDye, ["f456F"] = Coat, ["jxyzJ"] = Below, ["l78LM"] = Trousers,
        ["90"] = "bark1 rust5", ["pPqQ"] = "bark1 bark1 sand1 sand1", ["GH"] = "rust6 rust4", ["ow"] = "ink stone6",
        ["e"] = Skin == Skins["sooty"] ? "stone6" : "ink",
    };

    /// <summary>
    /// The noun is tried from hair down to build, and the first match wins. Without a dye, hair,
    /// hat and garment keep the colour they had, while scarf, mask, shawl and trousers go back to a
    /// lot. In "wild brown hair", wild sets the cut and brown the dye.
    /// </summary>
    void Read(string[] phrase)
    {
        string noun = phrase[^1];
        string dyeName = "";
        Ramp? dye = null;
        foreach (string word in phrase[..^1])
        {
            if (Dyes.TryGetValue(word, out Ramp? found)) (dyeName, dye) = (word, found);
            else if (noun == "hair" && Heads.Hair.ContainsKey(word)) Hair = word;
            else throw Unknown(word);
        }
        // Hair and beard share one dye: the last of their phrases that names a colour sets it for
        // both.
        if (noun == "hair") (Hair, _hairDye) = (Hair == "" ? "short" : Hair, dye ?? _hairDye);
        else if (Heads.Hair.ContainsKey(noun)) (Hair, _hairDye) = (noun, dye ?? _hairDye);
        else if (noun is "beard" or "moustache" or "stubble") (Face, _hairDye) = (noun, dye ?? _hairDye);
        else if (noun is "mask") (Face, _below) = (noun, dye);
        else if (noun is "glasses") Face = noun;
        else if (noun is "goggles") HasGoggles = true;
        else if (Heads.Hats.ContainsKey(noun)) (Hat, HatDye) = (noun, dye ?? HatDye);
        else if (noun is "scarf" or "tie") (HasScarf, _below) = (noun == "scarf", dye);
        else if (noun is "shirt" && _coatDye != "") _below = dye;
        else if (noun is "shawl") (Garment, _below) = (noun, dye);
        else if (Clothes.Garments.ContainsKey(noun)) (Garment, Coat, _coatDye) = (noun, dye ?? Coat, dyeName);
        else if (noun is "trousers" or "skirt") _trousers = dye;
        else if (Skins.TryGetValue(noun, out Ramp? skin)) Skin = skin;
        else if (Things.IsThing(noun)) Thing = noun;
        else ReadBuild(noun);
    }

    void ReadBuild(string word)
    {
        switch (word)
        {
            case "woman": IsWoman = true; break;
            // Sets both flags, so code meant for a grown woman has to test IsChild as well.
            case "girl": IsWoman = IsChild = true; break;
            case "boy": IsChild = true; break;
            case "old": IsOld = true; break;
            case "big": IsBig = true; break;
            case "tall": IsTall = true; break;
            case "asleep": IsAsleep = true; break;
            case "stern": IsStern = true; break;
            default: throw Unknown(word);
        }
    }

    /// <summary>From 0 to 1, always the same for the same words.</summary>
    public double Chance(int seed)
    {
        // The hash code of a string differs between runs in .NET, so the sum is made by hand; it
        // wraps on overflow. For "ab" it is 97 * 31 + 98 = 3105. Rewording or reordering a look
        // gives another sum and so other lots.
        int sum = 0;
        foreach (char letter in _words) sum = unchecked(sum * 31 + letter);
        return Noise.Hash(sum, seed, 1);
    }

    /// <summary>Never the colour of the coat. Lists of other lengths draw other lots.</summary>
    Ramp OneOf(Dictionary<string, Ramp> choices)
    {
        // Colours are compared by name: a red coat takes red out of Grounds and leaves 6 of 7, so
        // a chance of 0.5 gives index 3. The seed is the length of the full list, 4 for trousers,
        // 5 for scarves and 7 for grounds, so adding a colour draws that lot anew for everybody.
        Ramp[] others = [.. from choice in choices where choice.Key != _coatDye select choice.Value];
        return others[(int)(Chance(choices.Count) * others.Length)];
    }

    static Dictionary<string, Ramp> Some(params string[] dyes) => dyes.ToDictionary(dye => dye, dye => Dyes[dye]);

    ArgumentException Unknown(string word) => new($"Nobody can draw '{word}': {_words}");
}
