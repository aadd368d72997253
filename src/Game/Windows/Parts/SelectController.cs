namespace Tavro.Windows;

/// <summary>Knows which of some elements is selected, by its key; an empty key for none.</summary>
public sealed class SelectController(string key = "")
{
    public string currentKey { get; private set; } = key;
    public string lastKey { get; private set; } = "";

    public event Action? changeSelect;

    public void Select(string key)
    {
        if (key != currentKey) ChangeSelect(key);
    }

    public void UnSelect(string key)
    {
        if (key == currentKey) UnSelectCurrent();
    }

    /// <summary>Tells everybody even if nothing changes.</summary>
    public void ChangeSelect(string key)
    {
        lastKey = currentKey;
        currentKey = key;
        changeSelect?.Invoke();
    }

    public void UnSelectCurrent() => ChangeSelect("");
}
