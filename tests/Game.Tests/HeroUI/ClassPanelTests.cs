/*
 * Checks the parts of the screen on which a class is shown: the bars of its stats, the two pages
 * beside it and the figure's clothes. The bars are tested on a bare Run with hand-made sprites,
 * the rest in a Camp with the real scene. The figure and the panel keep their state between calls,
 * so the order of the steps matters.
 */
namespace Tavro.Tests;

public sealed class ClassPanelTests
{
    [Theory]
    [InlineData(40, 200)]
    [InlineData(100, 350)]
    [InlineData(0, 100)]
    public void A_bar_is_as_long_as_its_share(float attack, float width)
    {
        // The three cases lie on one line, 100 + 2.5 × attack: 40 gives 200, and 100 gives 350,
        // which is more than maxWidth.
        using var run = new Run();
        Sprite Bar(string name) => run.World.Scene.Add(name).Add(new Sprite());
        var stats = run.World.Scene.Add("stats").Add(new StatsCreateCharacter
        {
            damage = Bar("a"), defense = Bar("b"), hp = Bar("c"), attackSpeed = Bar("d"), moveSpeed = Bar("e"), minWidth = 100, maxWidth = 300,
        });
        stats.LoadInfoHero(new DataLevel { Attack = attack });
        run.World.Run(1);
        Assert.Equal(width, stats.damage.Size.X);
    }

    [Fact]
    public void One_page_is_open_whatever_is_pressed()
    {
        using var camp = new Camp();
        var panel = camp.Making.controllPanelRight!;
        // Writes a page as its horizontal scale, with "!" if its button is disabled. "1! 0" means
        // that the stats are open and only the other button can be pressed.
        string Pages() => string.Join(' ', new[] { panel.btnStats, panel.btnInfo }
            .Select(static tab => $"{tab.content.LocalScale.X}{(tab.Get<Button>()!.Enabled ? "" : "!")}"));

        camp.World.Run(.5);
        Assert.Equal("1! 0", Pages());
        panel.OnClickInfo();
        // The second press must not close the page again.
        panel.OnClickInfo();
        camp.World.Run(.5);
        Assert.Equal("0 1!", Pages());
        panel.OnCLickStats();
        camp.World.Run(.5);
        Assert.Equal("1! 0", Pages());
    }

    [Fact]
    public void A_figure_wears_a_costume_or_its_equipment()
    {
        using var camp = new Camp();
        var figure = camp.Making.skinPlayer[0];
        string Dress(int weapon, int armour, bool costume, int id)
        {
            figure.UpdateInfoSkin(weapon, armour, costume, id);
            return figure.anim!.Look;
        }

        Assert.Equal("weapon-0 armour-0", Dress(3, 4, false, 9));
        // Whatever somebody else has put on stays as long as nothing changes.
        figure.anim!.Look = "";
        // 4 and 3 lead to the same look as 3 and 4 did, so Look is not written again and stays
        // empty.
        Assert.Equal("", Dress(4, 3, false, 0));
        Assert.Equal("weapon-4 armour-0", Dress(20, 4, false, 0));
        // The tuple is evaluated from left to right, so SkinId is read after the figure was
        // dressed.
        Assert.Equal(("skin-0-2", 2), (Dress(0, 0, true, 2), figure.SkinId));
        Assert.Equal(("weapon-0 armour-0", -1), (Dress(0, 0, false, 2), figure.SkinId));
        // Records of duels count the gods' costume as the tenth.
        figure.UpdateInfoSkin(new DataPlayerInGamePlay { sn = 10 });
        Assert.Equal("skin-0-7", figure.anim.Look);
        // An unknown costume falls back to costume 0 and leaves a line in the log.
        Assert.Equal("skin-0-0", Dress(0, 0, true, 99));
        Assert.Contains(camp.Lines, static line => line.EndsWith("miss skin hero 0.99"));
    }
}
