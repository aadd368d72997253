namespace Tavro.BattleUI;

/// <summary>How a battle went, for its result. All times are seconds.</summary>
public abstract record DataWinLose;

/// <summary>The best time counts this win in, and is 0 for a stage that was never won.</summary>
public sealed record DataWinLosePVE(bool isWin, int numberStar, int playTime, int bestTime) : DataWinLose;

/// <summary>The best time counts this run in, as the best round does below.</summary>
public sealed record DataWinLoseSurvival(int playTime, int bestTime, bool isRecord) : DataWinLose;

public sealed record DataWinLoseTrickMode(int round, int bestRound, bool isRecord) : DataWinLose;
