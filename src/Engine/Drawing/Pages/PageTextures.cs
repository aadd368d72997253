using System.Diagnostics;
using System.Runtime.CompilerServices;
using Microsoft.Xna.Framework.Graphics;

namespace Tavro.Engine;

/// <summary>
/// The atlas pages on the graphics card: those that are drawn from, and as far as there is room those that were or are wished for.
/// They are read on other threads, and no picture spends more than a part of its time on them.
/// </summary>
sealed class PageTextures(GraphicsDevice device, IPageSource source) : IDisposable
{
    /// <summary>So many pages are read at a time, each taking its megabytes until the card has it; more of those that a picture lacks now.</summary>
    const int Readers = 2, HurriedReaders = 3;

    /// <summary>
    /// A page goes when so many pictures did without it. Where room is short the few are enough, so that nothing is read again for each blink;
    /// some are for what the scene wished for and has drawn, or a battle would read its effects again for every blow.
    /// </summary>
    const int Many = 900, Some = 300, Few = 30;

    static readonly TimeSpan timeOfPicture = TimeSpan.FromMilliseconds(9);

    readonly List<Page> all = [];

    /// <summary>What is not ready yet, the most urgent first.</summary>
    readonly List<Page> coming = [];

    /// <summary>The pages that stay while there is room, however long nobody draws from them. One that had to go comes back as such.</summary>
    readonly HashSet<int> wished = [];

    readonly byte[] bucket = new byte[1 << 20];
    Page?[] byNumber = new Page?[16];
    long picture;
    TimeSpan spent;

    /// <summary>This picture waits for its pages, however long that takes.</summary>
    public bool IsPatient { get; set; }

    /// <summary>How often a page was not there when it was asked for.</summary>
    public int Misses { get; private set; }

    public long Bytes { get; private set; }

    /// <summary>Beyond so many bytes, only pages that are being drawn from stay.</summary>
    public long Room { get; set; }

    /// <summary>Null while it is on its way.</summary>
    public Page? this[int number]
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get
        {
            var place = (uint)(number - Shapes.Page);
            var page = (place < byNumber.Length ? byNumber[place] : null) ?? Order(number);
            page.Seen = picture;
            return page.IsReady ? page : Hurry(page);
        }
    }

    public void BeginPicture()
    {
        MakeRoom();
        (picture, spent) = (picture + 1, TimeSpan.Zero);
    }

    /// <summary>Where room is short, the latest wish is the one that is granted.</summary>
    /// <param name="number">The page's.</param>
    /// <param name="atOnce">The next scene begins with it: it comes before all others, and stays as if it were being drawn.</param>
    public void Wish(int number, bool atOnce)
    {
        var page = Order(number);
        wished.Add(number);
        page.Seen = Math.Max(page.Seen, atOnce ? picture + Many : picture - Some - 1);
        if (atOnce && coming.Remove(page)) coming.Insert(0, page);
    }

    public void ForgetWishes() => wished.Clear();

    /// <summary>Another scene has come: what the last one showed will not blink up again, and may go at once.</summary>
    public void ForgetScene()
    {
        foreach (var page in all) page.Seen -= Few + 1;
    }

    /// <summary>The next scene is there: what it begins with stays from now on because it is drawn.</summary>
    public void BeginScene()
    {
        foreach (var page in all) page.Seen = Math.Min(page.Seen, picture);
    }

    /// <summary>Gives the card what has been read meanwhile.</summary>
    public void TakeDelivery()
    {
        while (coming.Count > 0 && Deliver(coming[0], waits: IsPatient))
        {
            if (Bytes <= Room) continue;
            // The card frees what was dropped only when the picture is shown; the others wait for that.
            MakeRoom();
            return;
        }
    }

    Page Order(int number)
    {
        // Pages below zero are made here, not baked: the plain shapes and the mark of a missing picture.
        var place = number - Shapes.Page;
        if (place >= byNumber.Length) Array.Resize(ref byNumber, Math.Max(place + 1, byNumber.Length * 2));
        if (byNumber[place] is { } known) return known;
        var page = byNumber[place] = new Page(number) { Seen = -Many };
        all.Add(page);
        coming.Add(page);
        return page;
    }

    /// <summary>A small page is there within the picture's time, so that a hero does not blink when he changes his sword.</summary>
    Page? Hurry(Page page)
    {
        coming.Remove(page);
        var behind = coming.FindIndex(other => other.Seen != picture);
        coming.Insert(behind < 0 ? coming.Count : behind, page);
        if (Deliver(page, waits: true)) return page;
        Misses++;
        return null;
    }

    bool Deliver(Page page, bool waits)
    {
        for (var i = 0; i < coming.Count && i < (picture - coming[i].Seen <= 1 ? HurriedReaders : Readers); i++) coming[i].BeginReading(source);
        if (IsPatient) page.BeginReading(source);
        var start = Stopwatch.GetTimestamp();
        while (page.IsOnItsWay && (IsPatient || Left() > TimeSpan.Zero)
               && page.IsReadWithin(IsPatient ? Timeout.InfiniteTimeSpan : waits ? Left() : TimeSpan.Zero))
            page.Pour(device, bucket);
        spent += Stopwatch.GetElapsedTime(start);
        Bytes += page.Bytes;
        return page.IsReady && coming.Remove(page);

        TimeSpan Left() => TimeSpan.FromTicks(Math.Max(0, (timeOfPicture - spent - Stopwatch.GetElapsedTime(start)).Ticks));
    }

    /// <summary>
    /// First goes what nobody wishes for, and of each kind what has waited longest. A wished page that had to go has been read once,
    /// so the system has its file at hand.
    /// </summary>
    void MakeRoom()
    {
        while (true)
        {
            Page? first = null;
            foreach (var page in all)
                if (MayGo(page) && (first is null || (IsWished(page) == IsWished(first) ? page.Seen < first.Seen : IsWished(first))))
                    first = page;
            if (first is null) return;
            Drop(first);
        }
    }

    bool IsWished(Page page) => wished.Contains(page.Number);

    bool MayGo(Page page)
    {
        var (isWished, missed) = (IsWished(page), picture - page.Seen);
        return !isWished && missed > Many || page.IsReady && Bytes > Room && missed > (isWished ? Some : Few);
    }

    void Drop(Page page)
    {
        Bytes -= page.Bytes;
        all.Remove(page);
        coming.Remove(page);
        byNumber[page.Number - Shapes.Page] = null;
        page.Dispose();
    }

    /// <summary>Lets everything go: the pages have new numbers or new pictures.</summary>
    public void Clear()
    {
        while (all.Count > 0) Drop(all[^1]);
    }

    public void Dispose() => Clear();
}
