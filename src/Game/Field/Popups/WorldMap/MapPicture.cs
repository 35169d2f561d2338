/*
 * Shows a map's image in a clipped frame with rounded corners and its name at the lower edge, for
 * both popups that lead to a map.
 */
using Honeymoor.Engine.Drawing.Lettering;

namespace Honeymoor.Game.Field.Popups;

/// <summary>A look at a map, with its name below.</summary>
internal sealed class MapPicture : Control
{
    private readonly Image _mapImage = new() { Stretches = true };
    private readonly Label _mapText = new() { Kind = TextKind.Head, Align = TextAlign.Center, Outline = 5f, Anchor = Anchor.Bottom, Margin = 18f };

    public MapPicture() : base("Map")
    {
        (Height, ClipsChildren, ClipCorner, Ground) = (290f, true, 30f, TextGround.Picture);
        Add(_mapImage);
        Add(_mapText);
    }

    /// <summary>
    /// Replaces name and image together, so one instance can serve map after map.
    /// </summary>
    public void Show(TableMap map)
    {
        _mapText.Text = Texts.Find(map.MapNameTID);
        UIAssetHelper.LoadImageFromPath(_mapImage, map.Image);
    }
}
