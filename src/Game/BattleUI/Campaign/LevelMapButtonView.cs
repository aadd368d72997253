namespace Tavro.BattleUI;

/// <summary>One difficulty of a stage, with the stars won there or a lock.</summary>
public sealed class LevelMapButtonView : Component
{
    public Button button = null!;
    public SceneObject lockObj = null!, effectSelect = null!;
    public Stars stars = null!;

    [Live] public TypeLevelMap valueAction;
    [Live] public Action<TypeLevelMap>? callBackClick;

    public void OnClick() => callBackClick?.Invoke(valueAction);

    public void EnableButton(bool isEnable)
    {
        button.Usable = button.Object.Active = isEnable;
        lockObj.Active = !isEnable;
    }

    public void OnClickSelect(bool isSelected) => effectSelect.Active = isSelected;

    /// <summary>A click on the lock.</summary>
    public void TellWhatOpensIt() => MapLevelManager.Instance.ShowNotiStateGame(valueAction);
}
