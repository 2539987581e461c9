/*
 * Turns a table of text into the figures of the game, each paired with its id. All splits the
 * table into lines, skips blanks and headings, and cuts each remaining line at its first space:
 * the front is the id, the rest goes as a description to a new Person. One dog is built directly
 * in code and put before them, since it isn't described in words. Nothing is cached, and the order
 * of the table is the order of the result.
 */
namespace Vantor.ContentTool;

/// <summary>Who they are, and how they look. A new person is a line: the id, then words that <see cref="Look"/> knows.</summary>
public static class Townspeople
{
    /// <summary>
    /// Each read parses the whole table again and builds new figures, so keep the result if you
    /// need the same objects twice. Line endings are unified first because the text has those of
    /// the source file: with a carriage return left over, a blank line wouldn't equal "" and would
    /// fail at the cut. "酒保", followed by spaces, has its first space at 2, so the id is line[..2],
    /// and Trim drops the padding before the words. A line without a space gives gap = -1 and
    /// throws. Ids aren't compared: two lines with the same id give two entries.
    /// </summary>
    public static IEnumerable<(string Id, Figure Figure)> All =>
    [
        ("Shayuan_npc20", new Dog("ink ink dusk stone1-2", "stone2-6", "bark1 sand2-5", "sand2-3")),
        .. from line in Lines.ReplaceLineEndings("\n").Split('\n')
            where line != "" && line[0] != '#'
            let gap = line.IndexOf(' ')
            select (line[..gap], new Person(line[gap..].Trim())),
    ];

    /// <summary>
    /// One person a line, and the id can't contain a space. The run of spaces after it only aligns
    /// the columns. A heading needs its # as the very first character after the common indent;
    /// further along the line it would be part of the description. Shayuan_npc20 is absent because
    /// the dog in All has that id. Carried items such as wrench, lamp or pack are spelled as
    /// Things.IsThing knows them, and hats such as cap, toque or turban as in the cases of
    /// PortraitHats.Draw, so a new kind of either needs its drawing there too.
    /// </summary>
    const string Lines = """
        # The hero's home and the people round it
        爸爸            grey stubble, short grey hair, red overalls, white shirt, wrench
        姐姐            woman, long brown hair, yellow dress
        镇长巴斯        old, bald, white beard, brown coat, spade
        文博            wild white hair, goggles, white coat, red shirt
        女子            woman, long black hair, violet dress
        酒馆老板        slick brown hair, brown beard, green vest, white shirt, bottle
        砂原年轻女子    woman, long blond hair, pink dress
        砂原年轻男子    short blond hair, blue jacket, white scarf
        服务员          woman, tied brown hair, white apron, red shirt
        酒保            slick black hair, black moustache, white shirt, red tie, black trousers
        守卫            stern, grey helmet, olive armour, red scarf, rifle
        老猎人          old, short white hair, white beard, grey coat
        Shayuan_npc01   old, bald, white moustache, olive vest, white shirt, radio
        Shayuan_npc02   woman, grey bun, red dress, bucket
        Shayuan_npc03   old, cropped white hair, white beard, brown coat
        Shayuan_npc04   girl, brown tails, green dress, red scarf
        Shayuan_npc05   big, blue cap, brown stubble, teal vest, white shirt, bucket
        Shayuan_npc06   cropped grey hair, goggles, black vest, grey shirt, spade
        Shayuan_npc07   old, woman, white bun, grey dress, violet shawl
        Shayuan_npc08   short red hair, red beard, olive overalls, sand shirt
        Shayuan_npc09   pale, short brown hair, white cloak, blue scarf
        Shayuan_npc10   tall, blue cap, brown hair, tan jacket, red scarf
        Shayuan_npc11   woman, black bob, white shirt, blue trousers, paper
        Shayuan_npc12   woman, tied grey hair, teal dress
        Shayuan_npc13   old, grey helmet, grey moustache, grey coat, olive shirt
        Shayuan_npc14   slick brown hair, brown stubble, red suit, yellow tie, box
        Shayuan_npc15   old, bald, blue coat, sand shirt, lamp
        Shayuan_npc16   red cap, grey moustache, crimson jacket, black scarf
        Shayuan_npc17   cropped grey hair, glasses, sand jacket, brown scarf, book
        Shayuan_npc18   old, short white hair, white stubble, grey coat, red scarf, staff
        Shayuan_npc19   asleep, wild brown hair, sand cloak, white scarf

        # Behind the counters
        旅馆老板        big, woman, grey bun, pink dress
        人类用品店      short orange hair, white apron, blue shirt
        战车用品店      short black hair, black beard, red overalls, white shirt
        特殊炮弹店      wild brown hair, red vest, white shirt
        储藏屋          old, bald, brown coat, white shirt, book
        引擎改造        short brown hair, goggles, grey overalls, sand shirt, wrench
        全满服务        yellow cap, brown hair, yellow jacket, white scarf
        修理师傅        cropped grey hair, grey stubble, teal overalls, white shirt, wrench
        猎人事务所      woman, tied black hair, green uniform, white shirt, paper
        战车出租屋      slick black hair, sand suit, red tie
        传说服务        white hood, violet coat, white shirt
        底盘改造        short brown hair, goggles, brown beard, black apron, grey shirt
        周目员          wild white hair, teal jacket, red scarf
        TEVERIN         wild white hair, goggles, red jacket, teal scarf, black trousers
        神秘商人        stern, black hood, black coat, violet shirt, pack
        流浪食客        big, green cap, brown moustache, sand shirt, white scarf
        神秘猎人        grey helmet, brown stubble, blue coat, sand shirt

        # The pass and the open world
        Road_npc01      blue cap, brown hair, blue jacket, sand scarf, pack
        Road_npc02      sand hat, brown beard, tan vest, white shirt, staff
        Road_npc03      woman, black bun, brown dress, violet shawl
        Road_npc04      big, cropped brown hair, brown moustache, white apron, blue shirt
        Road_npc05      brown bob, brown stubble, olive coat, sand shirt, pack
        Road_npc06      old, grey hood, brown coat, white shirt, book
        Road_npc07      sooty, cropped black hair, black apron, grey shirt
        Road_npc08      short grey hair, grey beard, olive vest, sand shirt, axe
        Road_npc09      old, woman, white bun, white dress, red scarf

        # The hunters' association
        花蜜老板        big, short sand hair, yellow vest, white shirt
        Xiehui_npc01    wild black hair, white shirt, brown trousers, paper
        Xiehui_npc02    woman, red bun, green uniform, white shirt, paper
        Xiehui_npc03    big, stern, bald, tanned, red armour, black scarf
        Xiehui_npc04    big, stern, short blond hair, blond beard, blue armour, white scarf
        Xiehui_npc05    stern, grey crest, grey mask, black coat
        Xiehui_npc06    big, white toque, white apron, red shirt
        Xiehui_npc07    bald, glasses, white shirt, black trousers
        Xiehui_npc08    boy, grey helmet, brown hair, sand shirt, broom
        Xiehui_npc09    woman, long blond hair, teal armour, red scarf
        Xiehui_npc10    old, woman, white bun, brown dress, white shawl
        总部管理员      stern, cropped black hair, green uniform, white shirt
        协会女接待员    woman, blond bob, green uniform, white shirt
        皮肤合卡师      slick violet hair, violet coat, yellow shirt, paper
        云游商人        sand hat, brown moustache, red coat, white shirt, pack
        共创者代理人    slick brown hair, glasses, white coat, blue scarf

        # 麦塘
        麦塘大叔        sand hat, brown stubble, brown vest, white shirt, spade
        Maitang_npc01   woman, tied sand hair, yellow apron, white shirt, basket
        Maitang_npc02   old, sand hood, sand coat, white shirt
        Maitang_npc03   woman, tanned, brown kerchief, brown hair, green vest, sand shirt, spade
        Maitang_npc04   girl, black tails, green dress, bucket
        Maitang_npc05   white kerchief, blond hair, orange shirt, blue trousers
        Maitang_npc06   old, big, cropped white hair, white moustache, red vest, white shirt
        Maitang_npc07   cropped white hair, white apron, sand shirt, white moustache
        Maitang_npc08   woman, brown bun, blue dress, lamp
        Maitang_npc09   short black hair, white coat, green shirt, bottle

        # 苇泊
        老师            woman, black bob, white shirt, teal skirt, book
        暴躁猎人        stern, red crest, grey mask, black vest
        园艺大叔        short grey hair, olive apron, white shirt
        苇泊大叔        blue cap, brown beard, blue vest, sand shirt
        山小屋老人      old, short white hair, brown cloak, white scarf
        Weipo_npc01     tanned, wild black hair, blue scarf, sand vest
        Weipo_npc02     cropped red hair, black apron, teal shirt, bucket
        Weipo_npc03     green hat, grey beard, blue vest, sand shirt, rod
        Weipo_npc04     woman, green tails, white shirt, teal skirt, bag
        Weipo_npc05     old, woman, white bun, teal dress, grey shawl
        Weipo_npc06     slick brown hair, grey coat, white shirt
        Weipo_npc07     woman, pink turban, pink dress
        Weipo_npc08     boy, tanned, sand hat, green shirt
        Weipo_npc09     girl, black bob, blue dress
        Weipo_npc10     woman, grey bun, olive dress

        # 白帆港
        Baifan_npc01    tanned, short brown hair, brown beard, blue vest, white shirt
        Baifan_npc02    old, woman, white kerchief, grey dress, bag
        Baifan_npc03    old, short white hair, white stubble, blue coat, sand shirt, lamp
        Baifan_npc04    white cap, brown moustache, white uniform, blue shirt
        Baifan_npc05    girl, sand tails, teal dress, bucket
        Baifan_npc06    big, bald, tanned, red apron, white shirt
        Baifan_npc07    wild brown hair, brown stubble, tan overalls, white shirt
        Baifan_npc08    old, woman, white bun, brown dress, black shawl, bag

        # 回收工厂
        社长            old, slick grey hair, black suit, red tie
        保安            blue cap, brown hair, blue uniform, white shirt, lamp
        厨师            white toque, brown stubble, white coat, red scarf
        Factory_npc01   blue cap, brown moustache, olive overalls, white shirt, book
        Factory_npc02   slick black hair, glasses, goggles, white coat, teal shirt
        Factory_npc03   woman, red kerchief, brown hair, olive overalls, white shirt
        Factory_npc04   old, slick grey hair, glasses, grey suit, teal tie, paper
        Factory_npc05   woman, blond bun, violet jacket, white scarf, paper
        Factory_npc06   black cap, brown stubble, black jacket, yellow scarf, lamp
        Factory_npc07   boy, white toque, white apron, blue shirt
        Factory_npc08   short brown hair, green apron, white shirt, bucket
        Gate_npc01      short brown hair, grey jacket, white scarf, box
        Gate_npc02      big, cropped black hair, red vest, white shirt
        Gate_npc03      old, brown hood, sand cloak, grey scarf

        # 村庄
        爷爷            old, bald, white beard, olive vest, sand shirt
        Jiezhen_npc01   short brown hair, teal coat, red shirt, staff
        Jiezhen_npc02   wild brown hair, white shirt, blue trousers
        Jiezhen_npc03   old, dark, sand hood, brown coat, white shirt
        Jiezhen_npc04   woman, tied black hair, green uniform, white shirt, paper
        Jiezhen_npc05   short brown hair, brown beard, teal vest, white shirt
        Jiezhen_npc06   short brown hair, brown beard, red vest, white shirt
        Jiezhen_npc07   tanned, black hair, blue scarf, white shirt, bucket
        Jiezhen_npc08   woman, long black hair, black dress, red shawl

        # 岩渡
        流氓1           stern, bald, black vest, red shirt
        流氓2           stern, orange crest, black vest, grey shirt
        流氓3           stern, brown cap, black stubble, brown vest, sand shirt
        Yandu_npc01     old, wild white hair, white moustache, red coat, sand shirt
        Yandu_npc02     slick black hair, red vest, white shirt, paper
        Yandu_npc03     woman, tied grey hair, blue apron, white shirt, staff
        Yandu_npc04     grey helmet, brown stubble, olive coat, sand shirt
        Yandu_npc05     short black hair, green apron, white shirt
        Yandu_npc06     boy, wild brown hair, sand shirt, red scarf, rifle
        Yandu_npc07     short grey hair, grey beard, sand coat, white shirt
        Yandu_npc08     blue cap, brown hair, blue jacket, sand scarf, bag
        Yandu_npc09     cropped brown hair, brown vest, white shirt, box

        # 乌岭
        阿四            green hood, brown shirt, grey trousers
        马大夫          big, stern, cropped black hair, white coat, grey shirt
        乌岭年轻女子    woman, long brown hair, olive coat, red scarf
        乌岭年轻男子    short brown hair, olive coat, white scarf
        Wuling_npc01    woman, grey bun, violet apron, white shirt, lamp
        Wuling_npc02    old, woman, white bun, brown dress, green shawl, basket
        Wuling_npc03    sooty, yellow helmet, grey overalls, black shirt
        Wuling_npc04    black hat, brown moustache, black coat, sand shirt, lamp
        Wuling_npc05    wild black hair, blue cloak, white scarf
        Wuling_npc06    girl, long black hair, white dress
        Wuling_npc07    wild brown hair, brown stubble, brown coat, green shirt, bottle
        Wuling_npc08    old, woman, black hood, black dress, grey shawl

        # The snow town and the mine before it
        Shuangye_npc01  old, bald, grey beard, brown coat, red scarf, spade
        Shuangye_npc02  old, woman, white bun, red dress, white shawl, basket
        Shuangye_npc03  big, blue cap, brown beard, blue coat, white scarf
        Shuangye_npc04  boy, short blond hair, red coat, white scarf
        Shuangye_npc05  tall, pale, short black hair, black coat, grey scarf
        Shuangye_npc06  grey helmet, black stubble, white coat, blue scarf, rifle
        Shuangye_npc07  woman, tied brown hair, white apron, red shirt, bottle
        Shuangye_npc08  old, woman, grey hood, blue dress, grey shawl, lamp
        Shuangye_npc09  wild brown hair, goggles, brown coat, red scarf
        Mine_npc01      sooty, grey helmet, brown stubble, grey coat, white shirt, lamp
        Mine_npc02      sooty, old, yellow helmet, white beard, black overalls, grey shirt

        # At the entrances of dungeons; 差一点 has lost one more thing at each
        Volcano_npc01   grey helmet, brown stubble, brown coat, white shirt, rifle
        Volcano_npc02   old, short white hair, grey mask, yellow coat
        Volcano_npc03   girl, grey bob, red apron, white shirt, basket
        Marsh_npc01     slick brown hair, brown stubble, brown coat, white shirt, bucket
        Marsh_npc02     tanned, short black hair, black beard, tan vest, white shirt, green trousers, staff
        Marsh_npc03     stern, slick black hair, green uniform, white shirt, paper
        Lake_npc01      slick brown hair, brown stubble, brown coat, white shirt
        Lake_npc02      woman, blue tails, white shirt, blue trousers, staff
        Lake_npc03      green hat, brown moustache, olive vest, white shirt, staff
        Dune_npc01      tanned, wild brown hair, brown stubble, white shirt, brown trousers
        Dune_npc02      sand hood, tan coat, red shirt, staff
        Dune_npc03      woman, black bun, white dress, violet shawl, umbrella
        Cave_npc01      girl, sand tails, brown shirt, bag
        Cave_npc02      stern, short black hair, red scarf, olive vest
        Cave_npc03      old, short white hair, white beard, grey cloak, sand scarf
        Alien_npc01     wild brown hair, blue shirt, blue trousers, bag
        Alien_npc02     short grey hair, goggles, grey stubble, tan apron, white shirt, wrench
        Alien_npc03     stern, bald, black suit, violet tie
        Coral_npc01     short black hair, teal jacket, yellow scarf, teal trousers, bucket
        Coral_npc02     tanned, bald, brown beard, blue vest, white shirt
        Coral_npc03     old, woman, white bun, red dress, basket

        # The tower, Dovrin镇, 无歌村 and 索岚镇
        女孩            girl, blond tails, blue dress, lamp
        兹玛            short brown hair, brown beard, olive coat, white scarf
        海丽            woman, long violet hair, white dress
        歌手            pink crest, yellow coat, violet shirt
        舞女1           woman, black bun, red dress
        舞女2           woman, black bun, teal dress
        舞女3           woman, black bun, violet dress
        Dovrin_npc01    tanned, old, white beard, blue cap, white shirt, blue trousers, bucket
        Dovrin_npc02    woman, long blond hair, pink dress, umbrella
        Dovrin_npc03    boy, wild red hair, yellow shirt, teal trousers
        Dovrin_npc04    goggles, wild black hair, violet overalls, white shirt, wrench
        Dovrin_npc05    pale, woman, grey hood, grey coat, sand shirt
        Dovrin_npc06    big, white cap, brown beard, white jacket, blue trousers
        Dovrin_npc07    slick black hair, black moustache, blue suit, yellow tie, bottle
        Dovrin_npc08    woman, tied grey hair, teal dress, violet shawl
        Dovrin厨师      old, white toque, white apron, grey shirt
        wuge-156-2      grey hood, grey coat, sand shirt
        wuge-157-1      stern, short black hair, brown coat, sand shirt, rifle
        wuge-158-1      short brown hair, sand apron, white shirt
        wuge-161-5      stern, red crest, brown vest, sand shirt
        wuge-161-6      stern, cropped black hair, red mask, black vest
        wuge-161-7      stern, bald, red mask, brown vest
        wuge-161-10     stern, grey cap, black stubble, grey vest, red shirt
        wuge-162-1      slick brown hair, brown moustache, green vest, white shirt
        wuge-156-3      old, woman, white bun, grey dress, brown shawl
        wuge-156-4      boy, cropped brown hair, grey shirt, brown trousers
        wuge-156-5      old, bald, white beard, grey coat, sand shirt
        wuge-156-6      brown hood, brown coat, grey shirt, spade
        wuge-159-1      woman, tied black hair, grey dress
        wuge-159-2      girl, black tails, sand dress
        wuge-159-3      old, short grey hair, grey moustache, brown vest, sand shirt
        wuge-162-2      cropped grey hair, black stubble, grey vest, white shirt, bottle
        瓦鲁            big, stern, black crest, black beard, red armour, grey scarf
        solan-163-1     stern, red cap, black stubble, black jacket, red scarf
        solan-163-2     stern, red cap, brown beard, grey jacket, red scarf
        solan-163-3     stern, red cap, brown hair, brown jacket, red scarf
        车主            old, bald, grey moustache, sand coat, white shirt
        solan-181-4     cropped brown hair, brown stubble, blue overalls, white shirt
        solan-181-9     slick black hair, green vest, white shirt
        神秘人          black hood, white mask, black coat
        阙文            stern, wild black hair, goggles, black jacket, grey scarf, black trousers
        """;
}
