/*
 * Guards the border between the shipped program and the developer's build, in the code as well as
 * in the templates. The first tests walk through the assemblies that the launcher refers to,
 * search their types and method bodies, and read the content's template files as text. The later
 * ones start a game and try to reach the test mode or the cheats from outside: through an edited
 * template, a wired button and a gift code. The gift code is redeemed in both builds, since there
 * the result has to differ.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Tavro.Desktop;
using Tavro.Developer;
using Tavro.GameServer;

namespace Tavro.Tests;

/// <summary>What is shipped has none of the developer's build, and no way into the test mode.</summary>
public sealed class PlayersBuildTests
{
    static readonly Assembly developers = typeof(DeveloperBuild).Assembly;

    /// <summary>
    /// Follows references depth first and ends with the assembly it started from. An assembly that
    /// is reached by two ways comes twice, which is why Shipped removes duplicates.
    /// </summary>
    static IEnumerable<Assembly> Reached(Assembly from) => from.GetReferencedAssemblies()
        .Where(static name => name.Name!.StartsWith("Tavro", StringComparison.Ordinal)).SelectMany(static name => Reached(Assembly.Load(name))).Append(from);

    static IEnumerable<Assembly> Shipped => Reached(typeof(Launcher).Assembly).Distinct();

    [Fact]
    public void The_players_program_has_none_of_the_developers_classes_and_nothing_that_switches_the_test_mode()
    {
        // Proves that the walk finds something at all; with an empty result the two checks below
        // would pass for nothing.
        Assert.Contains(typeof(GameManager).Assembly, Shipped);
        Assert.DoesNotContain(developers, Shipped);
        var types = Shipped.SelectMany(static assembly => assembly.GetTypes()).ToList();
        // IsClass lets the interface itself be part of the shipped program, but no class that
        // fulfils it.
        Assert.DoesNotContain(types, static type => type.IsClass && type.IsAssignableTo(typeof(ITestModeSwitch)));

        var setter = typeof(GameManager).GetProperty(nameof(GameManager.isTest))!.SetMethod!;
        Assert.False(setter.IsPublic, "Templates and their buttons could reach it.");
        const BindingFlags all = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;
        // The number of a method holds only inside its own module, so just the setter's module is
        // searched. Constructors are listed apart because GetMethods leaves them out.
        Assert.Empty(
            from type in setter.Module.GetTypes()
            from method in type.GetMethods(all).Concat<MethodBase>(type.GetConstructors(all))
            where Calls(method, setter)
            select $"{type.Name}.{method.Name}");
    }

    /// <summary>Looks for the instructions "call" and "callvirt" with the number of a method of the same assembly.</summary>
    static bool Calls(MethodBase caller, MethodInfo called) => caller.GetMethodBody()?.GetILAsByteArray() is { } code
        && ((byte[])[0x28, 0x6f]).Any(call => code.AsSpan().IndexOf([call, .. BitConverter.GetBytes(called.MetadataToken)]) >= 0);

    [Fact]
    public void The_players_content_names_no_class_of_the_developers_and_wires_no_cheat()
    {
        // Names of methods, which are forbidden only where a template wires them to a signal.
        string[] cheats =
        [
            "AddLevelUp", "SetLevelHero", "SetLadderPoint", "SetVip", "BuySoulDoneInShop", "ChestLevel", "OnClickChestLevelAccessory", "CheatPassStage",
            "CheatRound", "CheatEventCoin", "OnClickCheatEventCoin", "AddPumkin", "Win", "OnClickSetIdTest", "RestoreDataUser", "ClearData",
        ];
        var classes = developers.GetTypes().Where(static type => type.IsAssignableTo(typeof(Component))).Select(static type => Regex.Escape(type.Name));
        // Class names are forbidden as whole words anywhere, cheats only behind a target:
        // "#Popup.Win" is found, while "#Popup.WinLose" or a plain "Win" is not.
        var forbidden = new Regex($@"\b({string.Join('|', classes)})\b|#[\w/]+\.({string.Join('|', cheats)})\b|Developer/");
        var templates = Path.Combine(Content.DefaultFolder, "templates");
        Assert.Empty(
            from file in Directory.EnumerateFiles(templates, "*.xml", SearchOption.AllDirectories)
            from found in forbidden.Matches(File.ReadAllText(file))
            select $"{file}: {found}");
        // Catches a developer's template that was copied along but holds none of the forbidden
        // words.
        Assert.False(Directory.Exists(Path.Combine(templates, "Developer")) || File.Exists(Path.Combine(templates, "UI/Accessories/Cheat.xml")));
    }

    [Fact]
    public void No_template_can_begin_a_game_in_the_test_mode()
    {
        var folder = Directory.CreateTempSubdirectory("tavro-templates-");
        File.WriteAllText(Path.Combine(folder.FullName, "Manager.xml"), """<GameManager isTest="true"/>""");
        using var game = new SampleGame();
        // Set after the game has started, so that the forbidden attribute is met by the Find below
        // and not during the start.
        Templates.Current.Overlay = folder.FullName;
        Assert.Contains("has no 'isTest'", Assert.Throws<SourceError>(static () => Templates.Current.Find("Manager")).Message);
        folder.Delete(true);
    }

    [Fact]
    public void No_button_of_an_edited_template_can_switch_the_test_mode()
    {
        using var game = new SampleGame();
        // "set_isTest" is the name under which C# compiles the setter of the property, so this is
        // how a button could ask for it.
        var target = new SignalTarget { Component = GameManager.Instance, Method = "set_isTest", Arguments = ["true"] };
        Assert.Throws<InvalidOperationException>(target.Invoke);
        Assert.False(GameManager.Instance.isTest);
    }

    [Fact]
    public void The_festivals_coins_and_a_strangers_save_stay_out_of_reach_of_a_button_that_is_wired_to_them()
    {
        using var game = new SampleGame();
        SaveCloudManager.OfferRestoreOf("Ada", "1234567890123456");
        Assert.False(PopupManager.Instance.IsTelling("Ada: 1234567890123456"));
        game.Play("show UI/NoelEvent; run 1");
        var coins = ResourcesUtil.Instance.GetResourceEventCoin();
        // Called directly, as a wired button would do; the script then checks that the balance has
        // not moved.
        game.World.Scene.GetInChildren<ControlUIEventNoel>()!.CheatEventCoin();
        game.Play($"owns EventCoin {coins}; show UI/HaloweenPopup; run 1");
        // Read again, so that the second check does not depend on what happened since the first.
        coins = ResourcesUtil.Instance.GetResourceEventCoin();
        game.World.Scene.GetInChildren<ControlUIHaloweenPopup>()!.AddPumkin();
        game.Play($"owns EventCoin {coins}");
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_gift_code_switches_the_test_mode_only_in_the_developers_build_and_pays_in_both(bool isDevelopers)
    {
        using var game = isDevelopers ? SampleGame.OfDeveloper() : new SampleGame();
        var (config, folder) = (Config.Instance, Path.Combine(DataFolder.Path!, "kept"));
        // Starting the server once creates its database with the gift codes. It is closed again
        // before the rows are edited, and the second server then begins with the changed gifts.
        LocalServer.Start(folder, config.Security, game.Calendar).Dispose();
        using (var data = new ServerData(folder, game.Calendar))
            data.Run("""update gift_codes set gift = '{"soul":7,"cheatadmin":1}' where code in ('LANTERN', 'SNAILPOST')""");
        using var server = LocalServer.Start(folder, config.Security, game.Calendar);
        config.GiftCodeHost = server.Address;

        game.Play("run 1.5; click buttonEvent; click buttonGiftCode; wait txtGiftCode");
        // Each code pays 7 soul, from 950 to 957 and 964, in both builds. In the developer's build
        // the first code turns the test mode on and the second turns it off again.
        foreach (var (code, isOn, soul) in new[] { ("LANTERN", isDevelopers, 957), ("SNAILPOST", false, 964) })
        {
            game.Play($"click txtGiftCode; type {code}; press Enter; run .5; click btnClaimGiftCode; run .5; owns Soul {soul}; press Escape; run .5");
            Assert.Equal(isOn, GameManager.Instance.isTest);
            // Only the player's build writes a line about the test mode, from the first code on.
            Assert.Equal(!isDevelopers, game.Lines.Exists(static line => line.Contains("test mode")));
        }
    }
}
