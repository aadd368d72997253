namespace Tavro.Profile;

/// <summary>A hero's own records as the arena shows them. It stores nothing: the play counters know it all.</summary>
public sealed class DataPersonalRecord;
