namespace Tavro.Engine;

/// <summary>Where the renderer gets the atlas pages from that pictures lie on.</summary>
public interface IPageSource
{
    PagePixels ReadPage(int page);

    /// <summary>Takes the pages that suit a window of so many lines.</summary>
    void FitWindow(int lines);

    /// <summary>Pages are numbered anew or show something else.</summary>
    event Action? PagesChanged;
}
