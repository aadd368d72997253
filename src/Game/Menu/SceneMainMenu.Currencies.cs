/*
 * Gold, soul, skip and stamina events lead to refresh methods that read the held amount, write it
 * to the top bar and then update the notifications. Stamina takes one step more: CheckStamina
 * first asks Manager for the time left and starts a new countdown in timeCDSta. UpdateStamina
 * counts that down and checks again once it ends. Manager.cdStamina, set whenever the time is
 * shown, decides whether counting goes on.
 */
namespace Tavro.Menu;

/// <summary>Keeps the top bar true, and counts down to the next point of stamina.</summary>
public sealed partial class SceneMainMenu
{
    /// <summary>
    /// Null until the first CheckStamina, and replaced by a new countdown at every later one.
    /// </summary>
    TimeCoolDown? timeCDSta;

    ControlUIPanelTop Top => controlsUI.controlUITop;

    void ListenToCurrencies()
    {
        this.RegisterListener(EventID.ChangeGold, (_, _) => UpdateUIGold());
        this.RegisterListener(EventID.ChangeSoul, (_, _) => UpdateUIGem());
        this.RegisterListener(EventID.ChangeSkip, (_, _) => UpdateUISkip());
        this.RegisterListener(EventID.ChangeStamina, (_, _) => UpdateUIStamina());
    }

    void ShowCurrencies()
    {
        UpdateUIGold();
        UpdateUIGem();
        UpdateUISkip();
        UpdateUIStamina();
        Top.StopCounting();
    }

    public void UpdateUIGold()
    {
        Top.SetValueGold(ResourcesUtil.Instance.GetResourceGold());
        controlNotification.UpdateUINoti();
    }

    public void UpdateUIGem()
    {
        Top.SetValueGem(ResourcesUtil.Instance.GetResourceSoul());
        controlNotification.UpdateUINoti();
    }

    public void UpdateUISkip()
    {
        Top.SetValueSkip(ResourcesUtil.Instance.GetResourceSkip());
        controlNotification.UpdateUINoti();
    }

    public void UpdateUIStamina()
    {
        CheckStamina();
        Top.SetValueStamina(ResourcesUtil.Instance.GetResourceStamina());
        controlNotification.UpdateUINoti();
    }

    // ---- stamina ----

    /// <summary>A machine that has slept has counted no seconds.</summary>
    protected override void OnFocusChanged(bool hasFocus)
    {
        if (HasHero) CheckStamina();
    }

    void CheckStamina()
    {
        var left = Manager.CheckStamina();
        timeCDSta = new TimeCoolDown(0, left.Minutes, left.Second);
        ShowStaminaTime(timeCDSta);
    }

    void UpdateStamina()
    {
        if (!Manager.cdStamina || timeCDSta is null) return;
        timeCDSta.CoolDownSec();
        // Counting goes on only while seconds remain here and Manager does not call the stamina
        // overdue.
        if (!timeCDSta.isFinishCount() && !Manager.IsStaminaOverdue)
        {
            ShowStaminaTime(timeCDSta);
            return;
        }
        // The clock may know of more than the seconds counted here, where the machine has slept and its window kept the focus.
        var before = ResourcesUtil.Instance.GetResourceStamina();
        CheckStamina();
        // The check may have raised the amount itself. With 7 before and 8 after, nothing is added
        // here; with 7 still, the finished countdown yields its point.
        if (ResourcesUtil.Instance.GetResourceStamina() == before) Manager.UpdateStamina(1);
        if (Manager.IsFullStamina && Manager.IsEnableNotiFullStamina) Device.ShowToast(Localize.GetLocalizedString("reminder_stamina_full"), true);
    }

    void ShowStaminaTime(TimeCoolDown left)
    {
        // At full stamina this turns false, which hides the countdown and makes UpdateStamina
        // return at once until a later check.
        Manager.cdStamina = !Manager.IsFullStamina;
        if (Manager.cdStamina) Top.SetTimeCoolDownStamina(left.minute, left.second);
        else Top.OpenCoolDownStamina(false);
    }
}
