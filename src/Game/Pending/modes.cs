// Stand-ins for what others are building. Whoever lands the real thing deletes its stand-in here.
namespace Tavro.BattleUI
{
    public class DataWinLose;

    /// <summary>
    /// The initialisers copy each parameter into the field of the same name once; later changes
    /// touch only the field.
    /// </summary>
    public sealed class DataWinLosePVE(bool isWin, int numberStar, int playTime, int bestTime) : DataWinLose
    {
        public bool isWin = isWin;
        public int numberStar = numberStar, playTime = playTime, bestTime = bestTime;
    }

    public class ControlUIModeBase : Component
    {
        [Live] public SceneObject bloodHurt = new();
        [Live] public Component lockMoveTouch = null!;
        [Live] public ControlUIBonus controlUIBonus = new();
        [Live] public ControlUIContinue controlUIContinue = new();
        [Live] public ControlUIWinLose controlUIWinLose = new();
        /// <summary>
        /// Null until the component wakes, then the component itself, so what is done to
        /// lockMoveTouch is done to this UI. An override must call the base.
        /// </summary>
        protected override void OnWake() => lockMoveTouch = this;
        public void UpdateUI() { }
        /// <summary>
        /// Reads as open from the start. Opening or closing the dialog below leaves it alone; only
        /// an assignment changes it.
        /// </summary>
        [Live] public (bool IsOpen, int) dialogWinLose = (true, 0);
        /// <summary>
        /// The clock alone decides: at a scale of exactly 0 the game resumes, at any other, such as
        /// .5, it pauses. With no flag kept here, a stopped clock counts as a pause whoever stopped
        /// it.
        /// </summary>
        public void BackWindow() { if (Clock.Scale == 0) ManagerModeBase.Instance.ResumeGame(); else ManagerModeBase.Instance.PauseGame(); }
        public void OpenSetting() { }
        public void CloseSetting() { }
        public void EnableAutoMode() { }
        public void CheckAuto() { }
        public void ShowAutoRemainingTime(int secondPlayed) { }
        public void SetTimeOverState(int m, int s) { }
        public void SetTextLevel(int val, bool isEnemy) { }
        public void SetValueEXPProcess(float persent, bool isEnemy) { }
        public void SetEventCoin(int eventCoin) { }
        public void OnOffBonusUI(TypeBonusInMap typeBonus, bool value, bool isEnemy) { }
        public void SetValueWinLose(DataWinLose data) { }
        public void OpenWinLoseDialog() { }
        public void CloseWinLoseDialog() { }
        public void TurnOnLoading() { }
    }

    public sealed class ControlUIPVE : ControlUIModeBase
    {
        [Live] public SceneObject goNext = new();
        [Live] public ControlUICheckPoint controlCheckPoint = new();
    }

    public sealed class ControlUICheckPoint
    {
        public void SetPoint(int indexPoint) { }
    }

    public sealed class ControlUIWinLose
    {
        /// <summary>
        /// Null until somebody assigns it, so check before use.
        /// </summary>
        public Button? btnGift;
    }

    public sealed class ControlUIBonus
    {
        /// <summary>
        /// May be null, and Open does not invoke it.
        /// </summary>
        public Action? closeBonus;
        public void Open() { }
        public void Init(List<ItemRangeAndRate> itemRangeAndRates) { }
    }

    public sealed class ControlUIContinue
    {
        public bool IsOpened;
        public void Open() => IsOpened = true;
        public void Close() => IsOpened = false;
        /// <summary>
        /// Closes first, so IsOpened is already false when the revival runs and whatever it
        /// triggers sees the offer as gone.
        /// </summary>
        public void OnClickGem() { Close(); ManagerModeBase.Instance.RevivePlayer(); }
        public void Init(string noti, bool continueByGem, bool continueByVideo, int gem) { }
    }
}
