namespace Honeymoor.Game.Hud;

/// <summary>The picture of a player in the frame that they have chosen.</summary>
public sealed class PlayerFace : Control
{
    /// <summary>How much of its width a frame covers at each side.</summary>
    private const float FrameRim = 0.17f;

    private readonly Portrait _portrait = new() { TakesInput = false, Anchor = Anchor.Fill };
    private readonly Image _frame = new() { TakesInput = false, Anchor = Anchor.Fill };

    /// <param name="size">Width and height.</param>
    /// <param name="tier">The colour of its rim.</param>
    public PlayerFace(float size, int tier = 5) : base("Face")
    {
        (Width, Height) = (size, size);
        _portrait.Tier = tier;
        Add(_frame);
        Add(_portrait);
    }

    /// <summary>Answers taps where it is allowed to take input, and carries marks.</summary>
    public Portrait Portrait => _portrait;

    /// <param name="profileTID">A picture of the album, or a hero.</param>
    public void Show(long profileTID, long frameTID)
    {
        (_portrait.FigureId, _portrait.Skin) = GameAssets.FigureIn(ProfilePanel.FindPicture(profileTID));
        // The frame that everybody has is the rim itself.
        var frame = DataManager.ValidFrameTID(frameTID);
        _frame.SetActive(frame != TableManager.Instance.Constants.DefaultProfileFrameID);
        _portrait.Margin = _frame.ActiveSelf ? new Edges((Width ?? 0f) * FrameRim) : default;
        if (_frame.ActiveSelf) UIAssetHelper.LoadImageFromPath(_frame, TableManager.Instance.Get<TableProfileFrame>(frame)?.Icon);
    }
}
