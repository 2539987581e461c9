/*
 * Lays out and refreshes the hub's two energy pages, the one for all players together and the one
 * for the player's own share. Together and Personal make named boxes; RefreshTogether and
 * RefreshPersonal look the same names up and fill them from Energy, so names and counts must agree
 * on both sides. CanClaim decides how a prize's key looks, where the cursor first stands and
 * whether pressing starts Claim.
 */
namespace Vantor;

/// <summary>How far all players are together, how far one is alone, and what that brings.</summary>
public sealed partial class WorldBossPanel
{
    const int TierCount = 5, NodeCount = 4;
    /// <summary>
    /// Shown when the energy data has no thresholds or not exactly TierCount of them. They serve
    /// the display alone: CanClaim asks for the told ones.
    /// </summary>
    static readonly long[] UsualTiers = [1500, 4500, 9000, 14500, 21000];
    static readonly string[] NodePrizes = ["宝箱5个", "宝箱5个  金币8万", "宝箱5个  金币8万  因子500", "宝箱5个  金币8万  因子500  纪念名片"];
    static readonly (string Name, string Picture)[] TierPrizes =
    [
        ("金币8万", "Image/Item/ghl_gold_bar"), ("因子1000", "Image/Item/book_jixieshi"), ("阿灰汽车", "Image/TankLook/tank_jipu"),
        ("HU光爆皮肤", "Image/TankLook/no6"), ("钓鱼佬称号", "WorldBoss/Titles/Fisher"),
    ];

    int _tier;

    static WbEnergy? Energy => Feature.services?.Energy;

    // ---- Together ----

    static void Together(Entity main)
    {
        var page = Ui.Box(main, "Together", "TL", 40, -160, Inner, 760);
        Ui.Write(Ui.Box(page, "Sum", "T", 0, 0, 1300, 84), size: TextSize.Head, align: Align.Center, color: Palette.Rust6);
        Ui.Bar(page, "Bar", "T", 0, -110, 1450, 56).Filling!.Tint = Palette.Rust5;
        for (int i = 0; i < NodeCount; i++)
        {
            // The bar is 1450 wide and centred, so node 0 stands at -725 + 362.5 = -362.5, a
            // quarter along. The last one is moved 9 inward from the bar's end.
            Ui.Ground(Ui.Box(page, "Node" + i, "T", -725 + 362.5f * (i + 1) - (i == NodeCount - 1 ? 9 : 0), -96, 22, 84), "key");
            var row = Ui.Ground(Ui.Box(page, "Row" + i, "T", 0, -210 - 112 * i, 1450, 104), "well");
            Ui.Write(Ui.Box(row, "At", "L", 28, 0, 160, 104), 25 * (i + 1) + "%", TextSize.Head, color: Palette.Rust6);
            Ui.Write(Ui.Box(row, "Bonus", "L", 200, 0, 240, 104), $"伤害 +{25 * (i + 1)}%", TextSize.Row);
            Ui.Write(Ui.Box(row, "Prizes", "L", 460, 0, 760, 104), NodePrizes[i], TextSize.Row, color: Palette.Sand7);
            Ui.Write(Ui.Box(row, "State", "R", -28, 0, 170, 104), size: TextSize.Row, align: Align.Right);
        }
    }

    static void RefreshTogether(Entity page)
    {
        // The 100m makes this decimal arithmetic and keeps the fraction; a missing or zero total
        // gives 0 without dividing. 3 of 100000 is 0.003 percent and reads as <0.01% instead of
        // 0%.
        decimal percent = Energy is { fullEnergy: > 0 } energy ? Math.Clamp(energy.energy * 100m / energy.fullEnergy, 0, 100) : 0;
        Say(page, "Sum", Energy == null ? "全服能量正在更新" : "全服能量　" + (percent is > 0 and < 0.01m ? "<0.01%" : $"{percent:0.##}%"));
        page.Need("Bar").Need<Bar>().Value = (float)percent / 100;
        for (int i = 0; i < NodeCount; i++)
        {
            bool isReached = percent >= 25 * (i + 1);
            page.Need("Node" + i).Need<Image>().Sprite = Ui.Art(isReached ? "key_lit" : "key");
            Say(page, $"Row{i}/State", isReached ? "已达成" : "未达成", isReached ? Palette.Acid2 : Palette.Stone3);
        }
    }

    // ---- Alone ----

    /// <summary>Five prizes along one road.</summary>
    static void Personal(Entity main)
    {
        var page = Ui.Box(main, "Personal", "TL", 40, -160, Inner, 760);
        Ui.Write(Ui.Box(page, "Sum", "T", 0, 0, 1300, 70), size: TextSize.Head, align: Align.Center, color: Palette.Rust6);
        Ui.Bar(page, "Bar", "T", 0, -154, 1136, 44).Filling!.Tint = Palette.Rust5;
        for (int i = 0; i < TierCount; i++)
        {
            // Five places 284 apart, from -568 to 568, span the bar's 1136, so the nodes stand at
            // the quarters that PersonalProgress gives.
            float x = (i - 2) * 284;
            Ui.Write(Ui.Box(page, "From" + i, "T", x, -82, 270, 60), size: TextSize.Main, align: Align.Center);
            Ui.Ground(Ui.Box(page, "Node" + i, "T", x, -140, 22, 72), "key");
            var card = Ui.Ground(Ui.Box(page, "Tier" + i, "T", x, -232, 272, 450), "well");
            Ui.Ground(Ui.Box(card, "Bed", "T", 0, -20, 200, 200), "bed");
            Ui.Picture(card, "Picture", "T", 0, -45, 48 * Ui.ArtPixel, 48 * Ui.ArtPixel, Sprite.Need(TierPrizes[i].Picture));
            Ui.Write(Ui.Box(card, "Name", "T", 0, -232, 256, 104), TierPrizes[i].Name, TextSize.Small, Align.Center, Palette.Stone6, 1.2f);
            Ui.Press(card, "Claim", "B", 0, 16, 244, 82, "", TextSize.Small);
        }
    }

    void RefreshPersonal(Entity page)
    {
        long own = Energy?.myContribution ?? 0;
        long[] tiers = Energy?.personalThresholds is { Length: TierCount } told ? told : UsualTiers;
        Say(page, "Sum", Energy == null ? "正在读取…" : $"个人贡献　{own:N0}");
        page.Need("Bar").Need<Bar>().Value = PersonalProgress(own, tiers);
        for (int i = 0; i < TierCount; i++)
        {
            bool isReached = own >= tiers[i];
            Say(page, "From" + i, $"{tiers[i]:N0}", isReached ? Palette.Rust6 : Palette.Stone4);
            page.Need("Node" + i).Need<Image>().Sprite = Ui.Art(isReached ? "key_lit" : "key");
            var claim = Ui.Usable(page.Need($"Tier{i}/Claim"), CanClaim(i));
            Say(claim, "Text", IsClaimed(i) ? "已领取" : CanClaim(i) ? "领取奖励" : "未达成");
            claim.Need("Cursor").On = i == _tier;
        }
    }

    /// <summary>The prizes stand at equal distances, however far apart they are.</summary>
    public static float PersonalProgress(long contribution, long[] tiers)
    {
        // Needs rising tiers, since the count of those reached is also the index of the next. With
        // the usual tiers, 3000 has reached one and is 1500 of 3000 on the way to the second: (0 +
        // 0.5) / 4 = 0.125. Anything below the first tier stays at 0.
        int reached = tiers.Count(tier => contribution >= tier);
        if (reached == 0 || reached == tiers.Length) return reached == 0 ? 0 : 1;
        long from = tiers[reached - 1];
        return (reached - 1 + (contribution - from) / (float)Math.Max(1, tiers[reached] - from)) / (tiers.Length - 1);
    }

    /// <summary>
    /// Bit 0 is the first prize: a mask of 5 means the first and third are claimed. Without energy
    /// the comparison with null is false, so nothing counts as claimed.
    /// </summary>
    static bool IsClaimed(int tier) => (Energy?.personalMask & 1 << tier) > 0;
    /// <summary>
    /// Stays false until exactly TierCount thresholds are told, and needs the event open or its
    /// campaign ended.
    /// </summary>
    static bool CanClaim(int tier) => !IsClaimed(tier) && Energy is { personalThresholds: { Length: TierCount } tiers } energy && (energy.open == 1 || energy.campaignEnded) && energy.myContribution >= tiers[tier];

    /// <summary>
    /// Does nothing without services. The message lands in Feature.message, which Refresh shows
    /// when there is no error.
    /// </summary>
    static async Task Claim(int tier)
    {
        if (Feature.services is not { } services) return;
        await services.TestAction("claim", tier: tier);
        Feature.message = services.Message;
    }
}
