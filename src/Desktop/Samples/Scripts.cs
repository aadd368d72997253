using System.Numerics;
using Tavro.Engine;

namespace Tavro.Desktop;

static partial class Samples
{
    static readonly (string Language, string Text)[] lines =
    [
        ("English", "Every third stroke leaves a trail of embers on the ground."),
        ("Tiếng Việt", "Mỗi đòn đánh thứ ba để lại một vệt than hồng trên mặt đất."),
        ("Русский", "Каждый третий удар оставляет на земле след из тлеющих углей."),
        ("ไทย", "การโจมตีทุกครั้งที่สามจะทิ้งรอยถ่านคุไฟไว้บนพื้น ผู้กล้าจงจุดตะเกียงเถิด"),
        ("한국어", "세 번째 공격마다 바닥에 불씨의 흔적을 남깁니다. 용감한 기사여, 등불을 밝혀라!"),
        ("日本語", "三回目の攻撃ごとに、地面に残り火の跡を残します。勇敢な騎士よ、ランタンを灯せ！"),
        ("中文", "每第三次攻击都会在地面上留下余烬的痕迹。勇敢的骑士，点亮灯笼吧！"),
    ];

    /// <summary>Text in every script and every finish.</summary>
    static void ShowScripts(World world, Content content)
    {
        var root = AddInterface(world);
        Add(root, (canvas, matrix) => canvas.Image(Shapes.Plain, new Box(new Vector2(-1280, -360), new Vector2(1280, 360)), matrix, Colour.Parse("#33284f")));
        var plain = new TextStyle { Size = 18, Wrap = true, Rise = TextRise.Top, Colour = Colour.Parse("#d8cbe8") };
        var head = new TextStyle { Size = 22, Rise = TextRise.Top };
        for (var i = 0; i < lines.Length; i++)
        {
            var top = 336 - i * 96;
            Write(root, lines[i].Language, head, -610, top - 96, 280, 96);
            Write(root, lines[i].Text, plain, -610, top - 96, 280, 66);
        }

        var y = 336f;
        Line("Black, with an edge", new TextStyle { Size = 40, Weight = 900, OutlineWidth = 4 });
        Line("Gold from head to foot", new TextStyle { Size = 40, Colour = Colour.Parse("#ffe9a0"), Foot = Colour.Parse("#d08a2a"), OutlineWidth = 4 });
        Line("And a shadow", new TextStyle { Size = 40, OutlineWidth = 3, Outline = Colour.Parse("#7a45c8"), Shadow = Colour.Parse("#1a1430a0"), ShadowOffset = new Vector2(3, -5) });
        Line("Costs 1 200 :gold: and 15 :soul:, [8dd070]you have both[-].", new TextStyle { Size = 22 });
        Line("[b]Bold[-], [i]leaning[-], [ff9a8a]red [b]and bold[-] and red[-], plain", new TextStyle { Size = 22, Weight = 500 });
        Line("[b]xX_Blade_Xx[-] :gold:", new TextStyle { Size = 22, Markup = false });
        Line("This line is far too long for its box and is cut at its end", new TextStyle { Size = 22, Fit = TextFit.Cut });
        Line("This line is far too long for its box and becomes smaller", new TextStyle { Size = 22, Fit = TextFit.Shrink });
        foreach (var weight in (int[])[400, 500, 600, 700, 800, 900])
            Line($"Emberfall {weight}", new TextStyle { Size = 24, Weight = weight });
        Line("A sign that no font has: \u0378 ", new TextStyle { Size = 22 });

        void Line(string text, TextStyle style)
        {
            var height = style.Size * 1.6f;
            Write(root, text, style, -280, y - height, 420, height);
            y -= height;
        }

        var side = 336f;
        foreach (var size in (int[])[10, 12, 14, 16, 18, 20, 24, 30, 38, 50])
        {
            Write(root, $"Size {size} Rowan", new TextStyle { Size = size, OutlineWidth = size > 16 ? size / 9f : 0 }, 240, side - size * 1.5f, 400, size * 1.5f);
            side -= size * 1.5f;
        }
        var turned = Write(root, "27 hits", new TextStyle { Size = 74, Colour = Colour.Parse("#ffe27a"), OutlineWidth = 5 }, 0, -60, 400, 120);
        turned.LocalPosition = new Vector3(250, -120, 0);
        turned.LocalRotation = new Rotation(8);
    }

    static SceneObject Add(SceneObject root, Action<ICanvas, Matrix3x2> paint, Box? clip = null)
    {
        var item = root.Add("sketch");
        item.Layer = root.Layer;
        item.Add(new Sketch { Paint = paint, Cut = clip, SortingLayer = "Interface" });
        return item;
    }

    static SceneObject Write(SceneObject root, string text, TextStyle style, float left, float low, float width, float height)
    {
        var layout = new TextLayout();
        var box = new Box(new Vector2(left, low), new Vector2(left + width, low + height));
        return Add(root, (canvas, matrix) =>
        {
            layout.Set(text, style, box);
            canvas.Text(layout, matrix, Colour.White);
        });
    }
}
