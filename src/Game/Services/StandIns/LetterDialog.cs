namespace Tavro.Services;

/// <summary>Stands in for sharing and inviting: a letter to copy, for the player to paste where his friends read.</summary>
public sealed class LetterDialog : StandInDialog
{
    public Label title = null!;
    public SceneObject share = null!;
    public SceneObject invite = null!;
    public Label subject = null!;
    public Label message = null!;
    public Label sender = null!;

    /// <summary>Only those who test the game want to see a letter fail.</summary>
    public SceneObject fail = null!;

    public static LetterDialog Share(string message, string sender) => Open(false, "Tavro", message, sender);

    public static LetterDialog Invite(string subject, string message, string sender) => Open(true, subject, message, sender);

    static LetterDialog Open(bool invites, string subject, string message, string sender)
    {
        var letter = Open<LetterDialog>("Letter");
        letter.title.Text = Localize.GetLocalizedString(invites ? "button_invite" : "button_share");
        (letter.share.Active, letter.invite.Active, letter.fail.Active) = (!invites, invites, GameManager.Instance.isTest);
        (letter.subject.Text, letter.message.Text, letter.sender.Text) = (subject, message, sender);
        return letter;
    }
}
