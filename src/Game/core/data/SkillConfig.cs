namespace Vantor;

/// <summary>"Auto" skills are passive.</summary>
public enum SkillType { Move, Tank, Repair, Human, Auto, Recover }

/// <summary>The second list that a skill opens in the battle menu.</summary>
public enum BattleCommandSecondMenuType { None, TankWeapon, BattleItem }

/// <summary>The definition of a skill. Its numbers and its text are components beside it.</summary>
public sealed class SkillConfig : Component
{
    public string id = "";
    public SkillType type;
    public bool canLevelUp = true;
    /// <summary>Uses from one rest to the next at levels 1 to 5; below 0 unlimited.</summary>
    public int[] useTimesMax = new int[5];
    /// <summary>Skill points from level 1 to 2, and so on to 5.</summary>
    public int[] levelupExp = new int[4];
    public BattleCommandSecondMenuType secondMenuType;
    public AttackRange originRange;

    /// <summary>Raised levels have names of their own.</summary>
    public string GetSkillName(int level) => StringUtil.GetNameById(canLevelUp && level > 1 ? $"{id}L{level}" : id);
    /// <summary>Where it can be used: 0 nowhere, 1 on the map, 2 in battle, 3 both.</summary>
    public int GetSkillUseLimit() => type switch
    {
        SkillType.Move => 1,
        SkillType.Tank or SkillType.Human => 2,
        SkillType.Repair or SkillType.Recover => 3,
        _ => 0,
    };
}

/// <summary>The numbers of a skill or item, by level.</summary>
public interface I_Number
{
    int[] GetNumber(int level);
}

public sealed class Num_Skill : Component, I_Number
{
    public int[] number1 = [0];
    public int[] number2 = [0];
    public int[] number3 = [0];
    public int[] number4 = [0];
    public int[] number5 = [0];

    public int[] GetNumber(int level) => level switch { 2 => number2, 3 => number3, 4 => number4, 5 => number5, _ => number1 };
}

public interface I_Description
{
    string GetDescription(int skillLevel);

    /// <summary>Puts the numbers of the component's template in place of {0}, {1} and so on.</summary>
    protected static string Fill(string text, Component description, int skillLevel)
    {
        int[] numbers = description.Get<I_Number>()?.GetNumber(skillLevel) ?? [];
        for (int i = 0; i < numbers.Length; i++)
            text = text.Replace($"{{{i}}}", StringUtil.GetColorTextGreenNamePage(StringUtil.FormatInt(numbers[i])));
        return text.Replace("<br>", StringUtil.GetNewLine());
    }
}

/// <summary>One text for all levels; {0} is the first number.</summary>
public sealed class Des_General : Component, I_Description
{
    public string text = "";

    public string GetDescription(int skillLevel) => I_Description.Fill(text, this, skillLevel);
}

/// <summary>A text for each level.</summary>
public sealed class Des_Level : Component, I_Description
{
    public string[] text = [];

    public string GetDescription(int skillLevel) => I_Description.Fill(text.ElementAtOrDefault(skillLevel - 1) ?? "", this, skillLevel);
}
