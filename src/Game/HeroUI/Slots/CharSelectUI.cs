namespace Tavro.HeroUI;

/// <summary>One class that a slot can be filled with. Nothing is sold here: a class that the player does not have is locked.</summary>
public sealed class CharSelectUI : Component
{
    public int heroId;
    public Label title = null!;
    public SceneObject SelectChar = null!;
    public SceneObject locked = null!;

    /// <summary>Those of the first level.</summary>
    [Live] public float fDamage, fDefense, fHealth, fCritDame, fCritRate, fAttackSpeed, fMoveSpeed;

    CreateCharacterUI ControlUI = null!;

    /// <summary>The class as it goes into a battle.</summary>
    public PlayerController controlplay => ObjectDataManager.GetHeroPrefab(heroId).Get<PlayerController>()!;

    public bool isUnlock => ControlUICreateCharacter.OfferOf(heroId) == HeroOffer.Free && controlplay.isUnlock;

    public bool isSelect => SelectChar.Active;

    public void LoadDataCharacter(CreateCharacterUI window)
    {
        ControlUI = window;
        var first = controlplay.dataLevel[0];
        (fDamage, fDefense, fHealth, fCritDame, fCritRate) = (first.Attack, first.Def, first.HpMax, first.Crit, first.CritRate);
        (fAttackSpeed, fMoveSpeed) = (first.SpeedAttack, first.Speed);
        title.Text = ObjectDataManager.Instance.GetHero(heroId).NameLocalize;
        locked.Active = !isUnlock;
    }

    public void SelectItem()
    {
        if (!isUnlock || isSelect) return;
        ControlUI.ClearSelect();
        SelectChar.Active = true;
        ControlUI.Show(this);
    }

    internal void Clear() => SelectChar.Active = false;

    /// <summary>Leaves only the chosen skill's mark.</summary>
    public void ClickSelectSkill()
    {
        foreach (var skill in ControlUI.initlistSkillPlayer)
        {
            var wasChosen = skill.isselect;
            skill.Clear();
            skill.clamb.Active = wasChosen;
        }
    }

    public void Clicksetstatus() => ControlUI.txtstatus?.Text = "No Video PreView";
}
