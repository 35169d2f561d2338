/*
 * Paints one album as a banner: its title, a tag for completeness, a red dot and the pictures of
 * its targets. SetData fills it from the static tables and from Album, which answers what is owned
 * and what can be claimed. ShowImages then picks one of two looks, a single background picture or
 * a set of Photo controls placed by the table. The photos are kept and filled anew when another
 * album comes in, so one cell can serve many albums in turn.
 */
using System.Numerics;
using Shared.StaticData;

namespace Honeymoor.Game.Features.Heroes.Collections;

/// <summary>The cover of an album: its heroes or pets side by side, those who are still missing in the shade.</summary>
public sealed class CollectionBannerCell : Control, IDataCell<TableCollection>
{
    public const float RowHeight = 270f;

    private const float PhotoWidth = 146f;
    private const float PhotoHeight = 172f;
    private const string Missing = "#636363";
    private const string MissingGround = "#7D7D7D";

    private readonly Label _titleText = new() { Size = 38f, Outline = 4f, Grow = 1f };
    private readonly Tag _fullCollected = new("") { Floats = false, Offset = default, LocalTurn = 0f, Anchor = Anchor.Center };
    private readonly Image _background = new() { Stretches = true };
    private readonly Control _portraits = new("Portraits") { Grow = 1f };
    private readonly List<Photo> _imageList = [];
    private readonly RedDot _redDot = new();
    private TableCollection? _album;

    /// <param name="clicked">What a tap does; none for the banner on the album's own page.</param>
    public CollectionBannerCell(Action<long>? clicked = null) : base("Album")
    {
        Height = RowHeight;
        Add(new Plate("plate.plum")
        {
            Corner = 40f, Padding = new Edges(28f, 16f, 28f, 12f),
            Children =
            [
                _background,
                new Column
                {
                    Gap = 6f,
                    Children = [new Row { Gap = 16f, Height = 52f, ChildAnchor = Anchor.Middle, Children = [_titleText, _fullCollected] }, _portraits],
                },
            ],
        });
        // Reads _album when the tap comes, so a cell that has been given another album opens that
        // one. SetData has to run before the first tap.
        if (clicked is not null) Add(new TapArea(() => clicked(_album!.ID)));
        Add(_redDot);
    }

    public void SetData(TableCollection data)
    {
        _album = data;
        var targets = Album.Targets(data.ID);
        _titleText.Text = Texts.Find(data.CollectionName);
        _fullCollected.Text = Texts.Find("UI_Collection_Complete");
        // An album without targets passes as complete too, since TrueForAll is true for an empty
        // list.
        _fullCollected.SetActive(targets.TrueForAll(target => Album.IsOwned(data, target)));
        _redDot.SetActive(Album.IsClaimable(data.ID));
        ShowImages(data, TableManager.Instance.Group<CollectionImageDataGroup>()?.GetImageList(data.ID) ?? []);
    }

    private void ShowImages(TableCollection album, List<TableCollectionImage> rows)
    {
        _background.SetActive(album.IsBGUse);
        if (album.IsBGUse)
        {
            UIAssetHelper.LoadImageFromPath(_background, album.BGResource);
            // One tint covers the whole picture, and the target of the last row decides it.
            // Without rows the pattern doesn't match and the picture stays white.
            _background.Color = rows is [.., var last] && !Album.IsOwned(album, last.TargetID) ? MissingGround : "white";
        }
        // The pool grows to the longest album shown so far and never shrinks; the loop below hides
        // what is left over.
        while (_imageList.Count < rows.Count)
        {
            _imageList.Add(new Photo());
            _portraits.Add(_imageList[^1]);
        }
        // The tilt hangs on the index alone, so a photo keeps its angle through every refresh: -3,
        // 2, 0, -2, 3, 1, -1 for the first seven, then the same again.
        for (var i = 0; i < _imageList.Count; i++)
        {
            var image = _imageList[i];
            image.SetActive(i < rows.Count && !album.IsBGUse);
            if (!image.ActiveSelf) continue;
            var row = rows[i];
            image.Show(row, Album.IsOwned(album, row.TargetID));
            // Y changes its sign between table and screen: a PositionY of 20 becomes an offset of
            // -20.
            image.Offset = new Vector2(row.PositionX, -row.PositionY);
            image.LocalScale = new Vector3(row.Scale, row.Scale, 1f);
            // Nobody glues photos in straight.
            image.LocalTurn = i * 5 % 7 - 3;
        }
    }

    /// <summary>A photo with a white edge. Whoever is still missing has only left a shadow on it.</summary>
    private sealed class Photo : Control
    {
        private readonly Image _portrait = new() { Margin = new Edges(10f, 10f, 10f, 34f) };

        public Photo() : base("Photo")
        {
            (Width, Height, Anchor) = (PhotoWidth, PhotoHeight, Anchor.Center);
            Add(new Plate("plate.paper")
            {
                Corner = 10f, Children = [new Plate("well.dark") { Corner = 8f, Margin = _portrait.Margin }, _portrait],
            });
        }

        public void Show(TableCollectionImage row, bool isOwned)
        {
            UIAssetHelper.LoadImageFromPath(_portrait, row.Portrait);
            _portrait.Color = isOwned ? "white" : Missing;
            _portrait.IsMirrored = row.IsReverse;
        }
    }
}
