namespace Tavro.DevTools;

/// <summary>The words that set the scene, where a hand would need hours.</summary>
public sealed partial class Drive
{
    void Set(string word, string rest)
    {
        switch (word, rest.Split(' '))
        {
            case ("sample", var numbers):
                var player = numbers switch
                {
                    [var level, var hero] => new SamplePlayer((int)Number(hero), (int)Number(level)),
                    [var level] when level != "" => new SamplePlayer(Level: (int)Number(level)),
                    _ => new SamplePlayer(),
                };
                player.Enter();
                SceneManager.Open(NameScene.mainMenu);
                world.Step(2);
                break;
            case ("open", [var window]):
                SampleMenu.Windows.OpenPopupAndKeepParent(Member<TypeWindowInMainMenu>(window));
                world.Step();
                break;
            case ("show", _):
                var visitor = Localize.CurrentLanguage == LanguageType.Unknown ? new SamplePlayer() : new SamplePlayer(Language: Localize.CurrentLanguage);
                if (!new Gallery(world, (Content)Templates.Current.Assets, visitor).Show(rest)) throw new FormatException("There is no such thing.");
                world.Step(2);
                break;
            case ("give", [var thing, var amount]):
                if (!ResourcesUtil.Instance.AddResource(ItemOf(thing, amount), true)) throw new InvalidOperationException("That cannot be given.");
                break;
            case ("take", [var thing, var amount]):
                if (!ResourcesUtil.Instance.SubResource(ItemOf(thing, amount), true)) throw new InvalidOperationException("There is less of it.");
                break;
            case ("owns", [var thing, var amount]): Owns(thing, amount); break;
            case ("later", [var amount, var unit]): Later(Number(amount) * UnitOf(unit)); break;
            case ("offers", ["on"]): SamplePlayer.AllowOffers(); break;
            case ("tutorials", [var state and ("on" or "off")]): Overlay.isTurnOffTutorial = state == "off"; break;
            case ("gather", ["on"]): Pilot.Gathers = true; break;
            case ("zone", [var hours]): Calendar.Zone = TimeSpan.FromHours(Number(hours)); break;
            case ("seed", [var seed]): RandNumber.Seed((int)Number(seed)); break;
            case ("language", [var language]):
                LanguageManager.Instance.SetLanguage(Member<LanguageType>(language));
                world.Step();
                break;
            case ("server", ["on"]): Web.Line = WebLine.ByHand; break;
            case ("server", ["off"]): Web.Line = WebLine.Dead; break;
            case ("server", ["silent"]): Web.Line = WebLine.Silent; break;
            default: throw new FormatException("This is not understood.");
        }
    }

    /// <summary>A currency by its name, anything else as kind:id.</summary>
    static Item ItemOf(string thing, string amount) => thing.Split(':') is [var kind, var id]
        ? new Item(Member<TypeResources>(kind), (int)Number(id), (int)Number(amount))
        : Item.Of(Member<TypeResourcesValue>(thing), (int)Number(amount));

    void Owns(string thing, string amount)
    {
        var (least, most) = amount.Split("..") is [var from, var to]
            ? (Number(from), to == "" ? double.MaxValue : Number(to))
            : (Number(amount), Number(amount));
        var owned = thing switch
        {
            "Stars" => MapLevelManager.Instance.GetMapStar(),
            "EXP" => (long)ResourcesUtil.Instance.GetResourceEXP(),
            _ => CountOf(ItemOf(thing, "0")),
        };
        // No waiting here: a price that is taken twice passes through the right amount.
        if (owned < least || owned > most) throw new InvalidOperationException($"It is {owned}.");

        static long CountOf(Item item) => ResourcesUtil.Instance.GetCountItemByIdItem(item.type, item.id);
    }

    HandCalendar Calendar => world.Calendar as HandCalendar ?? throw new InvalidOperationException("This world's calendar cannot be moved.");

    void Later(TimeSpan time)
    {
        Calendar.Advance(time);
        if (UtilityGame.haveTimeServer) UtilityGame.currentTimeServerTimeZoneZero = UtilityGame.TimeServerNow + time;
    }

    static TimeSpan UnitOf(string unit) => unit.TrimEnd('s') switch
    {
        "second" => TimeSpan.FromSeconds(1),
        "minute" => TimeSpan.FromMinutes(1),
        "hour" => TimeSpan.FromHours(1),
        "day" => TimeSpan.FromDays(1),
        _ => throw new FormatException($"'{unit}' is no unit of time."),
    };
}
