namespace Tavro.Tests;

/// <summary>The scene in which heroes are chosen and made, with the real content and a profile of its own.</summary>
sealed class Camp : IDisposable
{
    readonly Run run = new();

    public Camp(params string[] heroes)
    {
        GameWorld.Prepare(World, Run.SharedContent);
        Localize.CurrentLanguage = LanguageType.English;
        GameManager.Instance.LoadPlayerCreated();
        _ = PopupManager.Instance;
        foreach (var hero in heroes) GameManager.Instance.CreateHero(int.Parse(hero[^1..]), hero);
        Open();
    }

    public World World => run.World;

    public List<string> Lines => run.Lines;

    public SelectCharacterManager Scene => SelectCharacterManager.Instance!;

    public ControlUICreateCharacter Making => Scene.createCharacter;

    public DataIndex Choice => SelectCharacterData.Instance.dataPlayer;

    public List<DataCreatePlayerInfo> Heroes => SelectCharacterManager.dataCreatePlayerInfos;

    public string Notice => Desk.Notice;

    public void Open()
    {
        SceneManager.Open(NameScene.SelectCharacter);
        World.Step(4);
    }

    public void Answer(bool yes)
    {
        if (yes) PopupManager.Instance.controlNotification!.ClickBtnYes();
        else PopupManager.Instance.controlNotification!.ClickBtnNo();
        World.Step(3);
    }

    public T Find<T>(string name) where T : class => World.Scene.Find(name)!.Get<T>()!;

    /// <summary>The class whose figure can be seen, -1 if there is not exactly one.</summary>
    public int Seen(SceneObject window) =>
        window.GetAll<SkinPlayer>().Where(static figure => figure.Object.ActiveInTree).ToList() is [var only] ? only.HeroId : -1;

    public void Dispose() => run.Dispose();
}
