using static Tavro.DevTools.Words;

namespace Tavro.DevTools;

/// <summary>The heroes, what they wear, and how they grow.</summary>
static class HeroBook
{
    static IEnumerable<int> Heroes => Enumerable.Range(0, UtilityGame.MAX_HERO);

    public static IEnumerable<Chapter> Chapters()
    {
        var level = Dial.Levels(UtilityGame.MAX_HERO_LEVEL);
        var gearLevel = Dial.Levels(UtilityGame.MAX_EQUIPMENT_LEVEL);
        var equipment = Data.equipmentCollection;
        yield return new Chapter(Text("menu_heroes"), Shape.Card, Heroes.Select(hero => OfHero(hero, level)), level);
        yield return new Chapter(Text("menu_costumes"), Shape.Card, Heroes.SelectMany(hero => Data.GetListSkinData(hero)).Select(OfCostume));
        yield return new Chapter(Text("menu_gear"), Shape.Tile,
        [
            .. Heroes.Select(hero => OfGear(equipment.GetWeapon(hero)!, "label_weapon", hero, gearLevel)),
            .. Heroes.Select(hero => OfGear(equipment.GetArmor(hero)!, "label_armour", hero, gearLevel)),
            OfGear(equipment.Ring, "label_ring", null, gearLevel),
            OfGear(equipment.Armulet, "label_amulet", null, gearLevel),
        ], gearLevel);
        yield return new Chapter(Text("level"), Shape.Line, Enumerable.Range(0, UtilityGame.MAX_HERO_LEVEL + 1).Select(OfLevel));
    }

    static Entry OfHero(int id, Dial level) => new(Hero(id), new Look(Figure: HeroFigure(id)), page =>
    {
        var hero = Data.GetHero(id);
        var (now, next) = (hero.GetDataLevel(level.Value), hero.GetDataLevel(Math.Min(level.Value + 1, level.Count - 1)));
        var all = Heroes.Select(other => Data.GetHeroDataLevel(other, level.Value)).ToList();
        page.Fighter(HeroFigure(id), "", Hero(id), Text("hero_class_", id));
        page.Text(Text(hero.Description));
        foreach (var (name, value, write) in Figures) page.Bar(name, write(value(now)), value(now) / all.Max(value));
        page.Fact("To the next level", now.NextExp, next.NextExp);
        page.Curve(Text("label_attack"), [.. hero.ListDataLevel.Select(static row => row.Attack)], level.Value);
        if (ObjectDataHelper.GetHeroDataIAP(id) is { } sale)
        {
            page.Title("Joins for");
            page.Fact(Text("soul"), sale.Gem, sale.Gem);
            page.Fact("Money", Dollars(sale.PriceCsv));
            page.Text(sale.TextUnlock);
        }
        page.Title(Text("menu_costumes"));
        page.Things(Data.GetListSkinData(id).Select(skin => new Item(TypeResources.Skin, id, skin.Id)));
    })
    { Note = Text("hero_class_", id) };

    /// <summary>What a level is worth, by the names that players read.</summary>
    static (string Name, Func<DataLevel, float> Value, Func<float, string> Write)[] Figures =>
    [
        (Text("label_attack"), static row => row.Attack, Sheet.Number),
        (Text("label_defence"), static row => row.Def, Sheet.Number),
        (Text("label_health"), static row => row.HpMax, Sheet.Number),
        (Text("label_attack_speed"), static row => row.SpeedAttack, Sheet.Number),
        (Text("label_move_speed"), static row => row.Speed, Sheet.Number),
        (Text("label_critical_chance"), static row => row.CritRate, Sheet.Percent),
        (Text("label_critical_damage"), static row => row.Crit, Sheet.Percent),
    ];

    static Look LookOf(SkinData skin) => Look.Of(Data.GetSkinById(skin.PlayerId), UtilityGame.GetSkinName(skin.PlayerId, skin.Id));

    static Entry OfCostume(SkinData skin) => new(skin.SkinName, LookOf(skin), page =>
    {
        page.Fighter(HeroFigure(skin.PlayerId), skin.AnimationSkinName, skin.SkinName, Hero(skin.PlayerId));
        if (skin.Soul > 0) page.Fact(Text("soul"), skin.Soul, skin.Soul);
        if (skin.Price > 0) page.Fact("Money", Dollars(skin.Price));
        if (skin.IsEvent) page.Text("Won in events.");
        page.Moves();
    })
    { Subject = skin };

    static Entry OfGear(Equipment piece, string name, int? hero, Dial level)
    {
        var title = hero is { } owner ? $"{Hero(owner)} · {Text(name)}" : Text(name);
        return new Entry(title, Look.At(piece.ListEquipmentLink[^1].Icon), page =>
        {
            var levels = Data.equipmentCollection.ListEquipmentDataLevel;
            var (now, next) = (levels[level.Value], levels[Math.Min(level.Value + 1, levels.Count - 1)]);
            page.Thing(Look.At(piece.GetLinkIcon(now.IconId)), title, level.Text);
            var (worth, value, write) = name switch
            {
                "label_weapon" => ("label_attack", (Func<EquipmentDataLevel, float>)(static row => row.Attack), (Func<float, string>)Sheet.Number),
                "label_armour" => ("label_defence", static row => row.Defend, Sheet.Number),
                "label_ring" => ("label_health", static row => row.Hp, Sheet.Number),
                _ => ("label_critical_damage", static row => row.Critical, Sheet.Percent),
            };
            page.Fact(Text(worth), value(now), value(next), write);
            page.Entries(piece.ListEquipmentLink.Select((link, look) =>
                new Entry("", Look.At(link.Icon), static _ => { }) { Rarity = look == now.IconId ? RarityType.LENGENDARY : null }));
            page.Curve(Text(worth), [.. levels.Select(value)], level.Value);
            page.Title(Text("label_next_level"));
            page.Fact(Text("gold"), Sheet.Number(now.PriceGold));
            page.Fact(Text("soul"), Sheet.Number(now.PriceSoul));
        });
    }

    static Entry OfLevel(int level)
    {
        var first = Data.GetHeroDataLevel(0, level);
        return new Entry(Dial.Levels(0, level + 1).Text, Look.At("interface/icons/experience"), page =>
        {
            page.Thing(Look.At("interface/icons/experience"), Dial.Levels(0, level + 1).Text, "All heroes");
            page.Fact("To the next level", first.NextExp, first.NextExp);
            var heroes = Heroes.Select(hero => Data.GetHeroDataLevel(hero, level)).ToList();
            foreach (var (name, value, write) in Figures)
            {
                page.Title(name);
                foreach (var (hero, row) in heroes.Index()) page.Bar(Hero(hero), write(value(row)), value(row) / heroes.Max(value));
            }
        })
        { Note = UtilityGame.Format("{0} {1}", Sheet.Number(first.NextExp), Text("exp")) };
    }
}
