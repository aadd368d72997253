using System.Diagnostics.CodeAnalysis;

namespace Tavro.Engine;

/// <summary>The one test wherever a reference may outlive its object.</summary>
public static class Liveness
{
    public static bool Alive([NotNullWhen(true)] this SceneObject? item) => item is { Destroyed: false };

    public static bool Alive([NotNullWhen(true)] this Component? item) => item is { Gone: false };

    /// <summary>The reference itself while its object lives, else null, for use with <c>?.</c> and <c>??</c>.</summary>
    public static T? IfAlive<T>(this T? item) where T : Component => item is { Gone: false } ? item : null;
}
