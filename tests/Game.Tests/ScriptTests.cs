using System.Diagnostics;

namespace Tavro.Tests;

public sealed class ScriptTests
{
    /// <summary>On such a machine dpkg-query fails although it has told of the others; the first start of all has to go on and install.</summary>
    [Fact]
    public void A_package_that_the_machine_has_never_heard_of_is_found_missing()
    {
        if (!File.Exists("/var/lib/dpkg/status")) return;
        Assert.Equal("missing: tavro-never-heard-of", Run("""
            found=$(missing dpkg tavro-never-heard-of)
            echo "missing:$found"
            """));
    }

    /// <summary>A file in the build folder's place keeps even an administrator from writing there.</summary>
    [Theory]
    [InlineData("false", "^Playing$")]
    [InlineData("true", "^Tavro is built in its own folder, and you may not write into [^\n]*$")]
    public void In_a_folder_of_somebody_else_s_a_finished_game_starts_and_any_other_says_why_not(string hasChanged, string told) =>
        Assert.Matches(told, Run($$"""
            mark() { :; }
            changed() { {{hasChanged}}; }
            need_tools; take_turn; build Desktop src/Desktop; bake; end_turn
            echo Playing
            """, static folder => File.WriteAllText(Path.Combine(folder, "build"), "")));

    [Theory]
    [InlineData(137, "^That was ended from outside, most likely for lack of memory")]
    [InlineData(1, "^The content could not be prepared, see above.$")]
    public void A_bake_that_is_cut_off_is_told_from_one_that_found_mistakes(int code, string told) =>
        Assert.Matches(told, Run($$"""
            mark() { :; }
            say() { :; }
            dotnet() { return {{code}}; }
            bake
            echo Playing
            """));

    /// <summary>What a script says that has read in what all of them share.</summary>
    static string Run(string script, Action<string>? prepare = null)
    {
        var folder = Directory.CreateTempSubdirectory("tavro-script-").FullName;
        prepare?.Invoke(folder);
        using var shell = Process.Start(new ProcessStartInfo("sh", ["-euc", $"""
            cd "{folder}"
            exec 2>&1
            . "{Path.GetFullPath(Path.Combine(Content.DefaultFolder, "../../tools/setup.sh"))}"
            {script}
            """]) { RedirectStandardOutput = true })!;
        var told = shell.StandardOutput.ReadToEnd().Trim();
        Directory.Delete(folder, true);
        return told;
    }
}
