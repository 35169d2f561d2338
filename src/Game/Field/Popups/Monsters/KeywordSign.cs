/*
 * Shows one keyword as an icon with its name, and can be filled again and again with other rows.
 */
namespace Honeymoor.Game.Field.Popups;

/// <summary>The sign and the name of something that a monster is.</summary>
public sealed class KeywordSign : Control
{
    private readonly Image _icon = new() { Width = 40f, Height = 40f };
    private readonly Label _name = new() { Size = 26f };

    public KeywordSign() : base("Keyword")
    {
        Add(new Row { Gap = 6f, ChildAnchor = Anchor.Middle, Children = [_icon, _name] });
    }

    public void Show(TableKeyword row)
    {
        // MonsterToolTipPopup hides the signs it doesn't need, so a sign that is used again has to
        // be switched on first.
        SetActive(true);
        UIAssetHelper.LoadImageFromPath(_icon, row.KeywordIcon);
        _name.Text = Texts.Find(row.KeywordName);
    }
}
