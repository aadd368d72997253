namespace Tavro.DevTools;

/// <summary>Something else lies over what <see cref="Drive"/> was to click, and has not gone away. It is the cause within what Drive throws.</summary>
public sealed class CoveredError(string? above) : InvalidOperationException($"'{above}' lies over it.");
