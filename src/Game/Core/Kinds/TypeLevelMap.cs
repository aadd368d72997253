namespace Tavro.Core;

/// <summary>The difficulty of a stage. Saved and written in tables by number; there is no 1.</summary>
public enum TypeLevelMap { None, Normal = 2, Hard, Extreme, Nightmare, Hell }
