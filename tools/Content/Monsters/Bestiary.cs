/*
 * Maps the id of an enemy to the object that says how it is drawn. An entry starts from a factory
 * such as Birds or Crawlers, or from new Outlaw or new Armoured, and is then adjusted through
 * With, a with expression or an initialiser. The private methods at the end are extra drawing
 * steps: the table hands them on as delegates, and they paint on the Canvas they are given. They
 * keep no state, so the order of their calls on the canvas is the order of the layers. Coordinates
 * grow to the right and downwards, so what stands above the ground has a negative y.
 */
namespace Vantor.ContentTool;

/// <summary>Who looks how, by the ids of enemies. A new enemy is a line here.</summary>
public static class Bestiary
{
    /// <summary>
    /// Built once, before it is first read, and shared by its readers; readonly guards the
    /// reference, not the contents. Entries go in through the indexer, so a repeated id raises no
    /// error and the later line wins, while All[id] throws KeyNotFoundException for an unknown id.
    /// Where an entry uses both, With comes before the with expression, which copies the finished
    /// result and sets properties on the copy. Guards share factories with common enemies:
    /// Enemy_0103 and Enemy_0152 both call Crawlers.Crab, at 0.75 and 0.85, so a change there shows
    /// in both.
    /// </summary>
    public static readonly Dictionary<string, Monster> All = new()
    {
        ["Enemy_0101"] = Beasts.Mouse("sand1-6", 0.8),
        ["Enemy_0102"] = Plants.Tumbleweed(0.85),
        ["Enemy_0103"] = Crawlers.Crab("bark1 rust1-4", 0.75, Crawlers.Tin),
        ["Enemy_0104"] = Birds.Vulture(0.85) with { Height = 14 },
        ["Enemy_0105"] = Plants.Cactus(0.85),
        ["Enemy_0106"] = new Outlaw("red kerchief, sand mask, tan jacket, brown trousers", "slingshot"),
        ["Enemy_0107"] = Birds.Bat("ink dusk stone1-3", "ink dusk stone1-2", 0.55, 0, "rust2-4 stone6"),
        ["Enemy_0108"] = Crawlers.Lizard(0.75),
        ["Enemy_0109"] = Machines.Barrel(0.8),
        ["Enemy_0110"] = Insects.Courier(0.46),
        ["Enemy_0111"] = Crawlers.Catfish(0.75),
        ["Enemy_0112"] = Machines.Battery(0.75),

        ["Enemy_0201"] = Insects.Locust(0.8),
        ["Enemy_0202"] = Plants.Scarecrow(0.7),
        ["Enemy_0203"] = Insects.Bee(0.75, 3, Insects.Binoculars),
        ["Enemy_0204"] = Insects.Bee(0.9, 9, Insects.Helmet),
        ["Enemy_0205"] = Insects.Ant("ink violet1-4", 0.6),
        ["Enemy_0206"] = Insects.Butterfly(0.85, "ink blue1-4", "rust4-6", "ink dusk stone1-2", Insects.LostMap),
        ["Enemy_0207"] = Plants.Mushroom(0.8),
        ["Enemy_0208"] = Crawlers.Frog(0.85, Crawlers.Missile),
        ["Enemy_0209"] = Vehicles.Harvester(0.62),
        ["Enemy_0210"] = Beasts.Buffalo(0.85),
        ["Enemy_0211"] = Plants.Flower(0.75, isKing: false) with { IsOnMap = true },
        ["Enemy_0212"] = new Outlaw("big, stern, red crest, grey mask, black vest, brown trousers", "rifle") { IsOnMap = true },

        ["Enemy_0301"] = Birds.Gull(0.75),
        ["Enemy_0302"] = Crawlers.Crocodile("ink olive1-5", 0.62, Crawlers.Reeds),
        ["Enemy_0303"] = new Outlaw("teal hood, goggles, teal jacket, teal trousers", "harpoon"),
        ["Enemy_0304"] = Machines.Trolley(0.7),
        ["Enemy_0305"] = Crawlers.Octopus(0.75),
        ["Enemy_0306"] = Machines.Arm(0.75),
        ["Enemy_0307"] = Crawlers.Slug(0.75),
        ["Enemy_0308"] = Machines.Television(0.75),
        ["Enemy_0309"] = Machines.Camera(0.7),
        ["Enemy_0310"] = Crawlers.Shark(0.5, isOld: false),
        ["Enemy_0311"] = Machines.FlameGun(0.75),
        ["Enemy_0312"] = Machines.Press(0.75),
        ["Enemy_0313"] = Machines.Mine(0.75),

        ["Enemy_0401"] = Beasts.Goat(0.8),
        ["Enemy_0402"] = Insects.Mantis(0.85),
        ["Enemy_0403"] = new Outlaw("olive helmet, brown stubble, olive jacket, olive trousers", "rifle"),
        ["Enemy_0404"] = new Outlaw("pale, white hood, white mask, white jacket, white trousers", "ticket"),
        ["Enemy_0405"] = Machines.Stretcher(0.75) with { IsOnMap = true },
        ["Enemy_0406"] = Insects.LaserBug(0.62),
        ["Enemy_0407"] = Machines.SurgeryLamp(0.75),
        ["Enemy_0408"] = Crawlers.Snake("teal2-5 stone6", 0.75, "acid1-3", Crawlers.Drip, 0.7),
        ["Enemy_0409"] = Crawlers.Crab("dusk stone1 rust2-4", 1, Crawlers.Rock),
        ["Enemy_0410"] = Beasts.Boar(0.8),
        ["Enemy_0411"] = Giants.Wardrobe(0.95) with { IsOnMap = true },
        ["Enemy_0412"] = new Outlaw("big, bald, tanned, brown stubble, black vest, brown trousers", "bottle") { IsOnMap = true },

        ["Enemy_0501"] = Insects.Butterfly(0.85, "dusk stone1-4", "sand2-4", "bark1 sand1-4", Insects.HeadLamp),
        ["Enemy_0502"] = Beasts.Hedgehog(0.9),
        ["Enemy_0503"] = Vehicles.MineCart(0.8),
        ["Enemy_0504"] = Birds.Bat("ink olive2-3 olive5 acid3", "olive1-4", 0.65, 5, "rust3 rust5-6"),
        ["Enemy_0505"] = Beasts.Rabbit(0.85),
        ["Enemy_0506"] = Beasts.Monkey(0.85),
        ["Enemy_0507"] = Giants.Foreman(0.75),
        ["Enemy_0508"] = Machines.Sentry("dusk stone1-4", 0.7),
        ["Enemy_0509"] = Giants.SawBear(0.85),
        ["Enemy_0510"] = Crawlers.Snake("ink ink dusk stone1-2", 1, "rust2-4", Crawlers.Viper),
        ["Enemy_0511"] = new Armoured(new("olive1-4", TankHulls.Medium, TankTurrets.Round, MapTanks.Medium, new Hole("gun", "gun_short"), new Hole("top", "machine_gun"))
        {
            HullMarks = canvas => canvas.Rust(8, 0.58),
            TurretMarks = canvas => canvas.Rust(9, 0.56),
        }),

        ["Enemy_0601"] = Beasts.Hound("stone2-6", 0.62, spikes: "stone3-6", tail: 1.7, collar: "rust1-4"),
        ["Enemy_0602"] = Crawlers.Turtle(0.75),
        ["Enemy_0603"] = Machines.Fridge(0.7),
        ["Enemy_0604"] = Crawlers.Jellyfish(0.75),
        ["Enemy_0605"] = Vehicles.SnowPlough(0.7),
        ["Enemy_0606"] = new Outlaw("white helmet, goggles, grey jacket, white scarf, grey trousers", "machine gun") { Behind = Parachute },
        ["Enemy_0607"] = new Armoured(new("stone2-6", TankHulls.Square, TankTurrets.Classic, MapTanks.Medium, new Hole("gun", "gun_heavy"), new Hole("top", "machine_gun"))
        {
            HullMarks = canvas => Snow(canvas, (-20, -46, 9), (6, -47, 8), (36, -47, 10), (-48, -36, 6)),
            TurretMarks = canvas => Snow(canvas, (-6, -27, 8), (18, -20, 9)),
        }),
        ["Enemy_0608"] = Machines.Robot("blue1-4", 0.62, Machines.Guard),
        ["Enemy_0609"] = new Outlaw("pale, slick white hair, white jacket, white trousers") { Copies = 3 },
        ["Enemy_0610"] = Machines.ExitLamp(0.75),
        ["Enemy_0611"] = Insects.Centipede(0.85),
        ["Enemy_0612"] = Beasts.Elephant("bark1 sand1-4", 0.55, hasFur: true),

        ["Enemy_REGION_HIPPO"] = Beasts.Hippo("sand1-6", 0.75, isMad: false),
        ["Enemy_REGION_HIPPO_RAGE"] = Beasts.Hippo("violet1-4 skin4", 0.8, isMad: true),
        ["Enemy_REGION_COMMANDER"] = new Outlaw("big, grey moustache, crimson cap, crimson uniform, white trousers", "megaphone"),
        ["Enemy_REGION_KAMIKAZE"] = new Outlaw("white kerchief, brown stubble, red vest, black trousers", "dynamite"),
        ["Enemy_REGION_CANNON"] = new Armoured(new("dusk stone1-4", CarHulls.Carriage, TankTurrets.Shield, MapTanks.SixWheels, new Hole("gun", "gun_heavy"))),

        ["Enemy_0701"] = Crawlers.Clam(0.85),
        ["Enemy_0702"] = Giants.Statue(0.9),
        ["Enemy_0703"] = new Outlaw("red helmet, goggles, orange jacket, black trousers") { Behind = Parcels, Before = Bicycle },

        // Guards look like their kind, and wear what they leave behind.
        ["Enemy_0151"] = Plants.Tumbleweed(0.95).With(canvas => Gear.Boots(canvas, "bark1 sand1-4", 1, (-8, 3), (7, 3))) with { IsOnMap = true, Feet = (0, 3) },
        ["Enemy_0152"] = Crawlers.Crab("bark1 rust1-4", 0.85, Crawlers.Tin).With(Gear.Pot) with { IsOnMap = true },
        ["Enemy_0153"] = Machines.Barrel(0.9).With(Gear.Tyre) with { IsOnMap = true },
        ["Enemy_0154"] = Crawlers.Lizard(0.85).With(Gear.Overalls) with { IsOnMap = true },
        ["Enemy_0155"] = Insects.Courier(0.52).With(Gear.Tricycle) with { IsOnMap = true },
        ["Enemy_0251"] = Plants.Scarecrow(0.8).With(Gear.SafetyVest) with { IsOnMap = true },
        ["Enemy_0252"] = Vehicles.Harvester(0.7, Gear.Motorbike) with { IsOnMap = true },
        ["Enemy_0253"] = Beasts.Buffalo(0.95).With(canvas => Gear.Boots(canvas, "rust1-4", 1.1, (-25, 0), (-15, 0), (14, 0), (22, 0))) with { IsOnMap = true },
        ["Enemy_0254"] = Crawlers.Frog(0.95, Gear.Cannon) with { IsOnMap = true },
        ["Enemy_0351"] = Crawlers.Crocodile("ink olive1-5", 0.7, Gear.ManholeCover) with { IsOnMap = true },
        ["Enemy_0352"] = Crawlers.Shark(0.6, isOld: false).With(canvas => Gear.Helmet(canvas, 34, -40, 1.3, "olive1-5", 6)) with { IsOnMap = true },
        ["Enemy_0353"] = Machines.Arm(0.85, Gear.CountingMachine) with { IsOnMap = true },
        ["Enemy_0354"] = Machines.Press(0.8, Gear.Tractor) with { IsOnMap = true },
        ["Enemy_0451"] = new Outlaw("olive cap, brown beard, olive coat, brown trousers", "machine gun") { IsOnMap = true },
        ["Enemy_0452"] = Beasts.Boar(0.9).With(Gear.Coat) with { IsOnMap = true },
        ["Enemy_0453"] = Machines.SurgeryLamp(0.85, Gear.Ledger) with { IsOnMap = true },
        ["Enemy_0454"] = Crawlers.Crab("dusk stone1 rust2-4", 1.05, Crawlers.Rock).With(Gear.EightyEight) with { IsOnMap = true },
        ["Enemy_0551"] = Giants.Foreman(0.85, hasAxe: true) with { IsOnMap = true },
        ["Enemy_0552"] = Machines.Sentry("rusty", 0.85, Gear.OldBattery) with { IsOnMap = true },
        ["Enemy_0553"] = Giants.Foreman(0.9) with { IsOnMap = true },
        ["Enemy_0554"] = Machines.Sentry("blue1-4", 0.85, Gear.OldBattery) with { IsOnMap = true },
        ["Enemy_0651"] = new Outlaw("white helmet, goggles, blue jacket, red scarf, grey trousers", "machine gun") { Behind = Parachute, IsOnMap = true },
        ["Enemy_0652"] = Vehicles.SnowPlough(0.8) with { IsOnMap = true },
        ["Enemy_0653"] = new Armoured(new("blue1-4 stone5", TankHulls.Square, TankTurrets.Classic, MapTanks.Medium, new Hole("gun", "gun_heavy"), new Hole("top", "machine_gun"))) { IsOnMap = true },
        ["Enemy_0654"] = Machines.Fridge(0.85) with { IsOnMap = true },
        ["Enemy_0655"] = Machines.Robot("rust1-4", 0.7, Machines.Guard) with { IsOnMap = true },
        ["Enemy_0751"] = Giants.Statue(1) with { IsOnMap = true },
        ["Enemy_0752"] = new Outlaw("black helmet, goggles, red jacket, black trousers") { Behind = Parcels, Before = Bicycle, IsOnMap = true },
        ["Enemy_0753"] = Crawlers.Clam(1.05) with { IsOnMap = true },
        ["Enemy_0754"] = new Armoured(new("bark1 sand1-4", CarHulls.Carriage, TankTurrets.Shield, MapTanks.SixWheels, new Hole("gun", "gun_heavy"))) { IsOnMap = true },

        ["Wanted_0001"] = Crawlers.SandNeck(0.9) with { IsOnMap = true, MapSize = 36 },
        ["Wanted_0002"] = Giants.WaterGhost(1.05) with { IsOnMap = true, MapSize = 30 },
        ["Wanted_0003"] = Plants.Flower(1.3, isKing: true) with { IsOnMap = true, MapSize = 36 },
        ["Wanted_0004"] = Crawlers.Shark(1.15, isOld: true) with { IsOnMap = true, MapSize = 40 },
        ["Wanted_0005"] = Vehicles.Beetle(0.95) with { IsOnMap = true, MapSize = 40 },
        ["Wanted_0006"] = Giants.Doctor(1.15) with { IsOnMap = true, MapSize = 30 },
        ["Wanted_0007"] = Beasts.Elephant("dusk stone1-4", 1.1, hasFur: false) with { IsOnMap = true, MapSize = 40 },
        ["Wanted_0008"] = Vehicles.LastTrain(0.95) with { IsOnMap = true, MapSize = 48 },
        ["Wanted_0009"] = Giants.Godfather(1.15) with { IsOnMap = true, MapSize = 32 },
        ["Wanted_0010"] = Giants.IceLady(1.05) with { IsOnMap = true, MapSize = 32 },
        ["Wanted_0011"] = Vehicles.Tornado(0.95) with { IsOnMap = true, MapSize = 40 },
        ["Wanted_0012"] = Vehicles.Pylon(0.95) with { IsOnMap = true, MapSize = 48 },
        ["Enemy_REDDOG"] = Beasts.Hound("bark1 rust1-4", 1.1) with { IsOnMap = true, MapSize = 28 },
        ["Enemy_0512"] = Beasts.Hound("ink ink dusk stone1-2", 1.25, collar: "brass").With(MineVest) with { IsOnMap = true, MapSize = 32 },
        ["Enemy_GHL_MUTANT"] = Giants.Mutant(1.1) with { IsOnMap = true, MapSize = 32 },
        ["Enemy_DOVRIN_SINGER"] = Giants.Singer(1.1) with { IsOnMap = true, MapSize = 30 },

        ["Enemy_SOLAN_HENCHMAN"] = new Outlaw("brown cap, black jacket, grey shirt, black trousers", "pipe") { IsOnMap = true },
        ["Enemy_SOLAN_RAT"] = Beasts.Mouse("dusk stone1-4", 1.3).With(canvas => canvas.Put(Shape.Plate([(4, -19), (3, -28), (7, -24), (10, -30), (13, -24), (18, -27), (16, -18)], 0.4, 1.6), "brass", add: 0.4)) with { IsOnMap = true },
        ["Enemy_SOLAN_VARU"] = Giants.Varu(1.25) with { IsOnMap = true, MapSize = 34 },
        ["Enemy_SOLAN_CROCODILE"] = Crawlers.Crocodile("stone1-6", 1.1, SecondMouth, tail: 6, crest: "bark1 skin1-3") with { IsOnMap = true, MapSize = 40 },
        ["Enemy_SOLAN_MYSTERY"] = new Outlaw("tall, black hood, white mask, black coat, black trousers", "knife") { IsOnMap = true },
    };

    /// <summary>
    /// Serves Enemy_0606 and Enemy_0651 alike, so its colours and place hold for both. The cords go
    /// in before the canopy, which lets the cloth cover the upper ends of those at x = -30 and x =
    /// -22.
    /// </summary>
    static void Parachute(Canvas canvas)
    {
        foreach (int x in new[] { -30, -22, -14, -6 }) canvas.Stroke(x, -34, -4, -20, "stone2");
        // Where keeps the part of the tilted ball above a slanting line: the cloth ends at y = -24
        // for x = -40, at -32 for x = -20 and at -40 for x = 0. The texture makes leaning stripes
        // 6 wide. At (-26, -40) the sum is 62, step 10, even, so -0.8; at (-20, -40) it is 68,
        // step 11, odd, so 0.2. The 100 keeps the sum positive: for a negative odd number C# gives
        // the remainder -1, which is also below 1, and both kinds of stripe would get -0.8.
        canvas.Put(Shape.Ball(-20, -36, 20, 17, -24).Where((x, y) => y < -32 - (x + 20) * 0.4), "stone3-6", add: -0.1, gain: 0.85, texture: (x, y) => Math.Floor((x + y * 0.3 + 100) / 6) % 2 < 1 ? -0.8 : 0.2);
    }

    static void Parcels(Canvas canvas)
    {
        canvas.Put(Shape.Block(-22, -34, 14, 12, 0.4, 2), "sand2-6");
        // Block takes the left and top edge, then width and height. The bottom of this one, -44 +
        // 10 = -34, is the top of the lower parcel, so a new height needs a new y to keep the
        // stack closed.
        canvas.Put(Shape.Block(-20, -44, 11, 10, 0.4, 2), "sand2-6", add: 0.3);
        canvas.Stroke(-15, -34, -15, -23, "rust3");
    }

    /// <summary>
    /// Wheels come first, then the frame, then the handlebar, so the tubes lie over the tyres. The
    /// parts meet only because their numbers agree: an axle that moves has to be changed in both
    /// loops.
    /// </summary>
    static void Bicycle(Canvas canvas)
    {
        foreach (int x in new[] { -13, 12 })
        {
            // A tyre is a ball without its middle: only points whose squared distance from the
            // axle exceeds 40 stay, a ring from about 6.3 to 8.4. The point is called u and v
            // because x already names the axle. With the axle at y = -8 the tyre reaches 0.4, just
            // past the ground line.
            canvas.Put(Shape.Ball(x, -8, 8.4).Where((u, v) => (u - x) * (u - x) + (v + 8) * (v + 8) > 40), "rubber", add: 1);
            canvas.Put(Shape.Ball(x, -8, 1.6), "steel", add: 0.6);
        }
        // The first five tubes form two triangles that share the tube from (0, -7) to (-4, -16):
        // one reaches back to the axle at -13, the other forward to (9, -17). The sixth is the
        // fork, from the axle at 12 up to (9, -20), where the handlebar begins.
        foreach (var (x1, y1, x2, y2) in new[] { (-13, -8, -4, -16), (-13, -8, 0, -7), (0, -7, -4, -16), (0, -7, 9, -17), (-4, -16, 9, -17), (12, -8, 9, -20) })
            canvas.Put(Shape.Limb(x1, y1, 1, x2, y2, 1), "rust2-5", add: 0.3, edge: Edge.Soft);
        canvas.Stroke(9, -20, 13, -21, "steel", 4);
    }

    /// <summary>
    /// Needs a lambda around it in the table, because the heaps are a second argument and the
    /// delegate takes just a canvas. Without heaps it draws nothing. Width is a radius: a heap at
    /// -20 with width 9 reaches from -29 to -11.
    /// </summary>
    static void Snow(Canvas canvas, params (double X, double Y, double Width)[] heaps)
    {
        // Cutting the ball 1.4 below its centre gives the heap a flat bottom. With y = -47 it
        // fills -50.4 to -45.6, so y belongs a little above the surface that carries the snow.
        foreach (var (x, y, width) in heaps) canvas.Put(Shape.Ball(x, y, width, 3.4).Where((_, at) => at < y + 1.4), "blue4 stone5-6", add: 0.4);
    }

    /// <summary>Iron on the ribs, a lamp on the head, a gun on the back.</summary>
    static void MineVest(Canvas canvas)
    {
        // The numbers are in the coordinates of the hound and take nothing from its drawing. If
        // the body in Beasts.Hound moves, plate, gun and lamp have to be moved here by hand.
        canvas.Put(Shape.Plate([(26, 20), (54, 18), (56, 36), (44, 40), (28, 36)], 1, 3), "steel", add: -0.3);
        // LastPart is read while the iron plate is still the newest part. Another Put between
        // these two lines would send the rust to that part instead.
        canvas.Rust(4, 0.58, canvas.LastPart);
        canvas.Rivets(29, 23, 51, 21, 6);
        canvas.Put(Shape.Limb(34, 12, 4, 58, 7, 3.2), "gun", add: 0.4);
        canvas.Put(Shape.Block(55, 2, 7, 9, 0.6, 2.4), "gun", add: 0.5);
        canvas.Put(Shape.Block(28, 9, 16, 10, 1, 2.6), "gun", add: 0.1);
        canvas.Lamp(76, 9, 4);
    }

    /// <summary>
    /// Fits only a crocodile with a thick tail. At x = -40 a tail of 6 reaches up to about y = -26,
    /// which is also the top of this mouth, -18 - 8. With a tail of 0 the skin would end near -20
    /// and the mouth would stick out above it.
    /// </summary>
    static void SecondMouth(Canvas canvas)
    {
        canvas.Fill(Shape.Ball(-40, -18, 14, 8, -6), "ink rust1-2", 1.2, Edge.Ink);
        canvas.Teeth(-53, -21, -28, -23, 6, 6);
        canvas.Teeth(-28, -13, -52, -12, 6, 5);
        canvas.Eye(-46, -31, 3, "rust3 rust6 stone6", 1);
    }
}
