namespace Tavro.Services;

/// <summary>Keeps the events at home. Its log need not say who plays, so the user's id stays out of it.</summary>
public sealed class FireBaseService : FireBaseManager
{
    public override void LogEvent(string name, params FireBaseParameter[] parameters) => EventLog.Write("event", name, parameters);

    public override void SetUserId(string userId) { }

    public override void SetUserProperty(string name, string property) => EventLog.Write("player", name, new FireBaseParameter("is", property));
}
