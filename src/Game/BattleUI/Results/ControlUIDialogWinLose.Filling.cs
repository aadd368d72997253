/*
 * Writes a battle's numbers, stars and revive offer into whichever parts the layout has. Both
 * SetValueDialog overloads hand the shared values to SetCommon and add their own, and the
 * time-over and game-over messages both go through Tell. Every write to a part is
 * null-conditional, so a missing one is skipped and the rest are still filled.
 */
namespace Tavro.BattleUI;

/// <summary>For a layout that has a label for each number and the revive on the same board. No mode uses one, so every part may be missing.</summary>
public sealed partial class ControlUIDialogWinLose
{
    /// <summary>Those that end in B show the best or the last value.</summary>
    public Label? txtGold, txtSoul, txtTime, txtEXP, txtRound, txtGoldB, txtSoulB, txtTimeB, txtEXPB, txtRoundB;

    public Label? txtLable, txtMessage, txtLevel, txtEventCoin, txtReviveVideo;
    public Bar? silderEXP;
    public SceneObject? star1, star2, star3, canRevive, canNotRevive;
    public Button? btnGiftBonus, btnSpin, btnVideoRevive, btnGemRevive;

    /// <summary>
    /// Looked up anew at each use, for the level being played at that moment.
    /// </summary>
    static CSVDataRevivePrice RevivePrices => ObjectDataManager.Instance.GetDataRevive(MapLevelManager.Instance.GetLevelMap());

    protected override void OnWake() =>
        txtReviveVideo?.Text = UtilityGame.Format(Localize.GetLocalizedString("watch_video_to_reborn"), UtilityGame.EventVideoSymbol);

    /// <summary>
    /// In a fighting mode nothing is written: the main menu is loaded instead. The overload with
    /// rounds has no such way out.
    /// </summary>
    public void SetValueDialog(int timeOver, int bestTimeOver, int vGold, int vGoldB, int vExp, int vExpB, int lvP, float expP, int eventCoin)
    {
        if (ModeManager.Instance.IsFightingMode)
        {
            SceneManager.Instance.LoadScence(NameScene.mainMenu, true);
            return;
        }
        SetCommon(timeOver, bestTimeOver, vGold, vGoldB, vExp, lvP, expP, eventCoin);
        txtEXPB?.Text = BattleTexts.Gain(vExpB);
    }

    /// <summary>
    /// For modes that count rounds and souls; it leaves txtEXPB as it is, since it is given no best
    /// experience.
    /// </summary>
    public void SetValueDialog(
        int timeOver, int bestTimeOver, int vGold, int vGoldB, int vSoul, int vSoulB, int vExp, int lvP, float expP, int eventCoin, int round, int bestRound)
    {
        SetCommon(timeOver, bestTimeOver, vGold, vGoldB, vExp, lvP, expP, eventCoin);
        txtRound?.Text = round.ToString();
        txtRoundB?.Text = bestRound.ToString();
        txtSoul?.Text = BattleTexts.Gain(vSoul);
        txtSoulB?.Text = BattleTexts.Gain(vSoulB);
    }

    void SetCommon(int time, int bestTime, int gold, int bestGold, int exp, int level, float share, int eventCoin)
    {
        txtTime?.Text = BattleTexts.Duration(time);
        txtTimeB?.Text = BattleTexts.Duration(bestTime);
        txtGold?.Text = BattleTexts.Gain(gold);
        txtGoldB?.Text = BattleTexts.Gain(bestGold);
        txtEXP?.Text = BattleTexts.Gain(exp);
        txtLevel?.Text = level.ToString();
        txtEventCoin?.Text = eventCoin.ToString();
        silderEXP?.Value = share;
    }

    /// <summary>
    /// Takes 1 to 3; any other number, 0 included, leaves the stars as they were. With 2, the first
    /// two are on and the third is off.
    /// </summary>
    public void SetValueIsWin(int numStar)
    {
        if (numStar is < 1 or > 3) return;
        star1?.Active = true;
        star2?.Active = numStar > 1;
        star3?.Active = numStar > 2;
    }

    /// <summary>
    /// The caller gives the price; the level's revive data only tells the currency. That data is
    /// read even if no label is there to show it.
    /// </summary>
    public void SetValueIsTimeOver(int value) => Tell("time_over", "revive_time_over", value, RevivePrices.valueTimeOver);

    public void SetValueIsGameOver(int value) => Tell("game_over", "revive_game_over", value, RevivePrices.valueGameOver);

    /// <summary>
    /// The message receives price, currency symbol and seconds in this order, so its translations
    /// have to number their places accordingly.
    /// </summary>
    void Tell(string title, string message, int price, string currency)
    {
        var seconds = ObjectDataManager.Instance.dataReviveValue.timeOverTimeRevive;
        txtLable?.Text = Localize.GetLocalizedString(title);
        txtMessage?.Text = UtilityGame.Format(Localize.GetLocalizedString(message), price, UtilityGame.GetSymbolItem(currency), seconds);
    }

    /// <summary>
    /// One way to revive is enough for canRevive, and canNotRevive is its exact opposite. The
    /// buttons are set apart from that: with gems only, the video button is unusable but not hidden
    /// here.
    /// </summary>
    public void SetCanRevive(bool canReviveGem, bool canReviveVideo)
    {
        canRevive?.Active = canReviveGem || canReviveVideo;
        canNotRevive?.Active = !canReviveGem && !canReviveVideo;
        btnGemRevive?.Usable = canReviveGem;
        btnVideoRevive?.Usable = canReviveVideo;
    }
}
