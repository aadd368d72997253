using System.Numerics;
using Xunit;
namespace Tavro.Engine.Tests;

public sealed class TextTests(ITestOutputHelper output) : IDisposable
{
    readonly World world = new();
    readonly TextLayout layout = new();
    public void Dispose() => world.Dispose();

    static string[] LinesOf(TextLayout layout) => layout.Lines.ToArray().Select(line =>
    {
        var glyphs = layout.Glyphs;
        var end = line.End < glyphs.Length ? glyphs[line.End].Char : layout.Text.Length;
        return line.First < glyphs.Length ? layout.Text[glyphs[line.First].Char..end] : "";
    }).ToArray();

    [Fact]
    public void Try()
    {
        foreach (var text in new[] {
            "Every third stroke leaves a trail of embers on the ground.",
            "ทุกการโจมตีครั้งที่สามจะทิ้งรอยถ่านเพลิงไว้บนพื้นดินเป็นเวลานาน น้ำ ที่นี่ ผู้กล้า",
            "세 번째 공격마다 바닥에 불씨의 흔적을 남깁니다. 용감한 기사여, 등불을 밝혀라!",
            "三回目の攻撃ごとに、地面に残り火の跡を残します。勇敢な騎士よ、ランタンを灯せ！",
            "每第三次攻击都会在地面上留下余烬的痕迹。勇敢的骑士，点亮灯笼吧！",
            "Каждый третий удар оставляет на земле след из тлеющих углей.",
            "Mỗi đòn đánh thứ ba để lại một vệt than hồng trên mặt đất.",
        })
        {
            layout.Set(text, new TextStyle { Size = 20, Wrap = true }, new Box(Vector2.Zero, new Vector2(260, 0)));
            output.WriteLine(string.Join(" | ", LinesOf(layout)) + $"   {layout.Size}");
            output.WriteLine("   " + string.Join(", ", layout.Glyphs.ToArray().Select(g => g.Face!.Typeface.FamilyName + " " + g.Face.Typeface.FontWeight).Distinct()));
        }
    }
}
public sealed class CrashTests : IDisposable
{
    readonly World world = new();
    public void Dispose() => world.Dispose();
    [Fact]
    public void Stress()
    {
        for (var i = 0; i < 300; i++)
        {
            var l = new TextLayout();
            l.Set($"Gold {i} การโจมตี 공격마다 三回目 每第三次 \ue123", new TextStyle { Size = 20, Weight = 100 * (1 + i % 9) });
            if (i % 20 == 0) { GC.Collect(); GC.WaitForPendingFinalizers(); GC.Collect(); }
        }
    }
}
