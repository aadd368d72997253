namespace Tavro.Services;

/// <summary>Products have one id for each platform's store.</summary>
public static class StoreProduct
{
    static readonly WorldSlot<bool> onIphone = new(OperatingSystem.IsIOS);

    public static bool OnIphone
    {
        get => onIphone.Value;
        set => onIphone.Value = value;
    }

    public static string IdOf(string android, string ios) => OnIphone ? ios : android;
}
