namespace Tavro.Menu;

/// <summary>A window that shows what a new day renews: it may be open while the server's answer comes, or over midnight.</summary>
public interface IShowsDay
{
    void ShowDay();
}
