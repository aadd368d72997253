/*
 * Fills one row of a list of friends and shows or hides it.
 */
namespace Tavro.Community;

/// <summary>A friend in the list.</summary>
public sealed class ItemFriendFacebook : Component
{
    public Label txtName = null!, txtId = null!;
    public Sprite imgPic = null!;

    [Live] public string fId = "", picUrl = "";

    /// <summary>
    /// The id is only kept in fId; txtId shows the number instead.
    /// </summary>
    public void AssignValues(string id, string name, int number)
    {
        (fId, picUrl, txtName.Text, txtId.Text) = (id, "", name, $"{number}");
        // Takes away the picture of a friend this row showed before.
        imgPic.Image = Portrait.Nobody;
    }

    public void SetObjectState(bool isShown) => Object.Active = isShown;
}
