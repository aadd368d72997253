namespace Tavro.Services;

/// <summary>Stands in for a service's sign-in: there is one account, and it takes no password.</summary>
public sealed class SignInDialog : StandInDialog
{
    public Label player = null!;
    public Sprite face = null!;

    public static string NameOf(DeskAccount account) => UtilityGame.Format(Localize.GetLocalizedString("stand_in_traveller"), account.Number);

    public static SignInDialog Open()
    {
        var dialog = Open<SignInDialog>("SignIn");
        dialog.player.Text = DeskAccount.Current is { } account ? NameOf(account) : "";
        dialog.face.Image = Art.Of(Portrait.OfDeskAccount);
        return dialog;
    }
}
