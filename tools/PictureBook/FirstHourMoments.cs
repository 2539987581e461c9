/*
 * Pairs the captions of the first hour's book with the conditions for their pictures.
 * PlayTheFirstHour hands the list to Book, except online, where the book gets no moments. Book
 * looks only at the first moment not yet taken, so an entry out of the order of play blocks those
 * behind it, and Write then throws with its caption. The position also numbers the picture: the
 * first is 01.png.
 */
using Vantor;
using Vantor.Engine;
using Vantor.Testing;
using static Sight;

/// <summary>What makes one want to play, in the order of play.</summary>
static class FirstHourMoments
{
    /// <summary>
    /// The last number is how many frames lie between condition and picture, 2 if left out. The
    /// title's 100 fits into the 120 frames that run before the first stretch. While a count runs,
    /// the next condition is not tested, so a long one can miss a moment that passes quickly.
    /// GetnamePanel is asked whether it exists before its Entity is touched.
    /// </summary>
    public static readonly Moment[] All =
    [
        new("The title.", () => Scenes.Main?.Name == SceneID.Title, 100),
        new("Every hunter begins with a name.", () => GetnamePanel.instance.Exists() && GetnamePanel.instance.Entity.Shown, 30),
        new("The first tank is a dream, and the first question whether it had fuel.", () => Says("梦里那辆")),
        new("The father leaves a book. No supper before it is read.", () => Says("没有晚饭")),
        new("It works by the eighth page.", () => Tells("眼皮先合上了")),
        new("豆芽 delivers a message, and writes it down as a debt of one screw.", () => Says("传话一颗螺丝")),
        new("老唐 explains the buttons. His radio told him.", () => Says("对我老婆没用")),
        new("The tavern gambles for cans without labels.", () => Says("也得吃完")),
        new("Below the cliff lies a device that knows the hero's name.", () => Says("404避难所")),
        new("The first fight is against a plant.", () => Fights("损伤了"), 6),
        new("The mayor is of no help, and would rather not be quoted.", () => Says("别说是我让你去的")),
        new("Whoever falls wakes here. The machine has been repaired three times.", () => Says("这次准行")),
        new("The volcano south of the town. Somewhere below stands a tank.", () => IsNear("地点-砂原南火山1F", 4)),
        new("差一点 has nearly had it.", () => Says("差一点！")),
        new("An old depot, still at work.", () => IsNear("闸门终端", 4)),
        new("The tank has an owner.", () => Says("汪——汪——")),
        new("The hero does what he can.", () => Fights("战狗 损伤了"), 6),
        new("Then there are tracks to be heard.", () => Fights("履带声"), 70),
        new("赤隼 only happened to come by.", () => Fights("铁鬃 攻击"), 46),
        new("He has an opinion on young people.", () => Says("枪该换了")),
        new("The rest of the tank is the hero's.", () => IsNear("地点-砂原南火山1F", 6) && SaveManager.GetSavePlayer()!.actors[0].tankId == FirstHour.FirstTank, 30),
        new("Its gun hits twice as hard as he does.", () => Fights("蚊式 攻击"), 46),
        new("In the wood an old hunter talks to a grave.", () => Says("剩我一个")),
        new("The harbour that no ship calls at.", () => IsNear("Baifan_npc05", 4)),
        new("Somebody has waited in the sand for a long time.", () => Says("带回去问问")),
        new("The old man did not wait.", () => Says("歇着吧")),
        new("His dog has plans.", () => Says("跟我去冒险")),
        new("沙怪, the first on the list.", () => Fights("沙怪出现了"), 30),
        new("It takes both of them.", () => Fights("打倒了沙怪"), 5),
        new("The guard lets tanks pass. What comes next is worse.", () => Says("那么过去吧")),
    ];
}
