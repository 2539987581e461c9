namespace Vantor;

/// <summary>Bears are "Xiong" (熊).</summary>
public enum ActorRace { People, Dog, Xiong }

/// <summary>"All" stands only in the lists of who may equip an item.</summary>
public enum ActorProfession { Vantor, Nurse, Mechanic, Soldier, Wrestlers, Dancer, Artist, Dog, Bear, All }

/// <summary>The definition of a character. The head is drawn by the template itself.</summary>
public sealed class ActorConfig : Component
{
    public string id = "";
    /// <summary>False: acts on its own in battle.</summary>
    public bool canOperate = true;
    public ActorRace race;
    public ActorProfession prof;
    public Sprite? eyeSprite;
    /// <summary>Walking frames.</summary>
    public Sprite[] spriteArrUp = [], spriteArrDown = [], spriteArrLeft = [], spriteArrRight = [];
    /// <summary>With free hands.</summary>
    public Sprite[] battleArr = [];
    public Sprite? deadSpriteWalk, deadSpriteBattle;
    /// <summary>Joins at this level, or at the hero's when that is lower.</summary>
    public int initLevel = 1;
    /// <summary>Place in the party, ascending.</summary>
    public int teamSort = 1;

    public Sprite? GetHeadSprite() => Get<SpriteRenderer>()?.Sprite;
    public string GetPropName() => StringUtil.GetPropName(prof);
    public bool IsPeopleRace() => race is not (ActorRace.Dog or ActorRace.Xiong);
}

/// <summary>A title that a member may wear.</summary>
public sealed class ActorCallConfig : Component
{
    public string id = "";
    /// <summary>The only member who may take it; empty for everybody.</summary>
    public string limitActorId = "";
}
