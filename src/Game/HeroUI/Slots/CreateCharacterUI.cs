/*
 * Lets the player look through the classes, their bars and their skills, and then make a hero or
 * try one out. A press on a class goes to CharSelectUI.SelectItem, which clears the other marks
 * and calls Show here; Show stores selectedHeroId and then refreshes the skills, which read it
 * back. Two tabs share the window, and typetabselect remembers which one SelectTab has to close.
 * Setting out is left to SceneLoadCharacter, which lets only the first departure through.
 */
namespace Tavro.HeroUI;

public enum TypeTabplayer { Info, Stats }

/// <summary>The making of a hero for a slot, from the classes that the player has.</summary>
public sealed class CreateCharacterUI : Component
{
    public SceneLoadCharacter? control;
    public TabPlayerData tabinfo = new(), tabstats = new();

    /// <summary>What makes each bar full.</summary>
    public float maxDamage = 1, maxDefense = 1, maxHp = 1, maxCritDame = 1, maxCritRate = 1, maxAttackSpeed = 1, maxMoveSpeed = 1;

    public Bar sdDamage = null!, sdDefense = null!, sdHealth = null!, sdCritDame = null!, sdCritRate = null!, sdAttackSpeed = null!, sdMoveSpeed = null!;
    public Label txtname = null!, txtDes = null!;
    public Label? txtstatus;
    public TextField ipNamePlayer = null!;

    /// <summary>In the order of the classes.</summary>
    public CharSelectUI[] listIdChar = [];

    public SkillInfo[] initlistSkillPlayer = [];
    public SceneObject btnBack = null!;
    public HeroStand listCharacter = null!;

    [Live] public int selectedHeroId { get; private set; }
    [Live] public TypeTabplayer typetabselect { get; private set; }

    protected override void OnEnabled()
    {
        // Hides Info whatever the template shows, and notes it as the current tab. SelectTab then
        // closes that one and opens Stats, so the window starts on Stats each time it is enabled.
        CloseTab(TypeTabplayer.Info);
        SelectTab(TypeTabplayer.Stats);
    }

    public void SetActiveButtonBack(bool isShown) => btnBack.Active = isShown;

    // ---- the classes ----

    public void LoadDataListChar(int index)
    {
        // Every entry is handed this window here, and SelectItem needs it, so loading comes before
        // choosing.
        foreach (var entry in listIdChar) entry.LoadDataCharacter(this);
        SelectCharCreate(index);
    }

    /// <summary>
    /// The index is a place in listIdChar, not a hero's id. A class that is locked or already
    /// chosen ignores the call, and the window keeps what it shows.
    /// </summary>
    public void SelectCharCreate(int index) => listIdChar[index].SelectItem();

    public void ClearSelect()
    {
        foreach (var entry in listIdChar) entry.Clear();
    }

    public void LoadAnimChar(int heroId) => listCharacter.Show(heroId, 0, 0);

    internal void Show(CharSelectUI entry)
    {
        var hero = ObjectDataManager.Instance.GetHero(entry.heroId);
        // Must be set before the skills are refreshed below, since each SkillInfo looks up its
        // skill by this id.
        selectedHeroId = entry.heroId;
        LoadAnimChar(selectedHeroId);
        txtname.Text = Localize.GetLocalizedString(hero.LocalizeName, entry.controlplay.initName);
        txtDes.Text = Localize.GetLocalizedString(hero.Description);
        // Each bar takes a share of its maximum: a damage of 30 with maxDamage 120 gives 0.25. The
        // maxima must not be zero.
        sdDamage.Value = entry.fDamage / maxDamage;
        sdDefense.Value = entry.fDefense / maxDefense;
        sdHealth.Value = entry.fHealth / maxHp;
        sdCritDame.Value = entry.fCritDame / maxCritDame;
        sdCritRate.Value = entry.fCritRate / maxCritRate;
        sdAttackSpeed.Value = entry.fAttackSpeed / maxAttackSpeed;
        sdMoveSpeed.Value = entry.fMoveSpeed / maxMoveSpeed;
        // Reloading swaps the icons and takes all marks off; the click after it marks the first
        // skill and writes its name and description. A class screen without skill entries passes
        // through both unharmed.
        ReloadSkill();
        ClickButtonSkillInfo(0);
    }

    // ---- their skills ----

    public void ClickButtonSkillInfo(int id) => initlistSkillPlayer.ElementAtOrDefault(id)?.clickSetstatus();

    public void ClearSelectInfoSkill()
    {
        // A skill calls this just before it marks itself, so that one at most stays chosen.
        foreach (var skill in initlistSkillPlayer) skill.Clear();
    }

    public void ReloadSkill()
    {
        foreach (var skill in initlistSkillPlayer) skill.Reload();
    }

    // ---- the two tabs ----

    public void ClickButtonTabInfo() => SelectTab(TypeTabplayer.Info);

    public void ClickButtonTabStast() => SelectTab(TypeTabplayer.Stats);

    public void SelectTab(TypeTabplayer tab)
    {
        // Closing comes first, so that choosing the open tab again hides and then shows it. The
        // other tab's content is hidden only by this call, which is why typetabselect must name
        // the tab that is open.
        CloseTab(typetabselect);
        var (chosen, other) = TabsFor(tab);
        chosen.Set(isPressable: true, isShown: true);
        chosen.selectionActiveup.Active = true;
        other.selectionActiveup.Active = false;
        typetabselect = tab;
    }

    public void CloseTab(TypeTabplayer tab)
    {
        TabsFor(tab).Chosen.Set(isPressable: true, isShown: false);
        // SelectTab overwrites this with the tab that it opens.
        if (tab == TypeTabplayer.Info) typetabselect = tab;
    }

    public void ClearSelectTab(TypeTabplayer tab)
    {
        var (chosen, other) = TabsFor(tab);
        // Unlike SelectTab, this makes the chosen tab's button unusable, and it leaves the marks
        // and typetabselect alone.
        chosen.Set(isPressable: false, isShown: true);
        other.Set(isPressable: true, isShown: false);
    }

    (TabPlayerData Chosen, TabPlayerData Other) TabsFor(TypeTabplayer tab) => tab == TypeTabplayer.Info ? (tabinfo, tabstats) : (tabstats, tabinfo);

    // ---- setting out ----

    public void RandomName() => ipNamePlayer.Propose(ControlUICreateCharacter.DrawName());

    /// <summary>Makes the hero and sets out with it.</summary>
    public void StartGame()
    {
        if (ipNamePlayer.IsBlank) PopupManager.Instance.OpenNotification(UtilityGame.NotificationInputName);
        else control?.CreatePlayerAndStart(selectedHeroId, ipNamePlayer.Text.Trim());
    }

    public void TryHero()
    {
        // Leave is true only for the first departure, so a second press, or a window without
        // control, begins no trial.
        if (control?.Leave() == true) ControlUICreateCharacter.BeginTrial(selectedHeroId);
    }
}

/// <summary>A tab of that window: its button, what it shows, and the mark that it is the chosen one.</summary>
public sealed class TabPlayerData
{
    public Button btnObj = null!;
    public SceneObject objTab = null!;
    public SceneObject selectionActiveup = null!;

    internal void Set(bool isPressable, bool isShown) => (btnObj.Usable, objTab.Active) = (isPressable, isShown);
}
