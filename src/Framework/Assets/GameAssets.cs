using Honeymoor.Engine.Drawing;
using Honeymoor.Engine.Drawing.Figures;
using Shared.StaticData;
using Shared.StaticData.Infos;

namespace Honeymoor.Framework;

/// <summary>Tells the asset service how the game's own assets are made.</summary>
public static class GameAssets
{
    /// <summary>Key and label of the design tables.</summary>
    public const string Tables = "Table2";

    /// <summary>The table of languages, for the time before the others are loaded.</summary>
    public const string Languages = "Table/Design/" + nameof(TableLanguage);

    /// <summary>Together with the code of a language, the key of its texts.</summary>
    public const string Texts = "Table_";

    private const string PictureFolder = "pictures/";

    /// <param name="contentFolder">The folder that came with the game.</param>
    public static void Register(Runtime runtime, string contentFolder)
    {
        var assets = runtime.Services.Get<Engine.Assets>();
        var content = new ContentFolder(contentFolder, assets.Files.FindDownloaded);
        RegisterPictures(assets, runtime);
        assets.Register(Tables, content.ReadGameTables, inBackground: true, Tables);
        assets.Register(Languages, () => content.ReadTable(nameof(TableLanguage)) ?? "{}", inBackground: true);
        foreach (var code in content.Languages) assets.Register(Texts + code, () => content.ReadTexts(code), inBackground: true);
    }

    /// <summary>Offers all sounds and begins to record the effects in the background.</summary>
    public static void RegisterSounds(Runtime runtime, string contentFolder) =>
        new SoundBook(Path.Combine(contentFolder, "sounds")).Register(runtime.Services.Get<Engine.Assets>(), Core.AssetDirectory, "Sound");

    /// <summary>The name of the painted scene in a path such as pictures/poster-boss-rush; empty for a path of another kind.</summary>
    public static string PictureIn(string path) => path.StartsWith(PictureFolder, StringComparison.Ordinal) ? path[PictureFolder.Length..] : "";

    /// <summary>The figure, and the dress if it names one, in a path such as portraits/bram/night-lily or figures/bram.</summary>
    public static (string Id, string Skin) FigureIn(string path)
    {
        var parts = path.Split('/');
        return parts.Length < 2 ? ("", Figure.UsualSkin) : (parts[1], parts.Length > 2 ? parts[2] : Figure.UsualSkin);
    }

    /// <summary>
    /// The pictures that design rows name: icons/ruby, portraits/bram (or portraits/bram/night-lily for another dress),
    /// figures/bram, essences/capling, views/moonpond, grounds/moonpond, floors/moonpond, pictures/poster-boss-rush,
    /// lessons/bram/aim/+sword, stickers/lumo/happy.
    /// </summary>
    private static void RegisterPictures(Engine.Assets assets, Runtime runtime)
    {
        // The look reads its own files, so it is asked for only when the first picture is.
        Look Look() => Looks.Of(runtime);
        assets.RegisterFolder<ISprite>(Core.AssetDirectory + "icons/", name => Look().Icons.TryGet(name, out _), name => new IconSprite(Look().Icons[name]));
        assets.RegisterFolder<ISprite>(Core.AssetDirectory + "views/", name => Look().Grounds.TryGet(name, out _),
            name => new ViewSprite(Look().Grounds[name], Look().Images));
        assets.RegisterFolder<ISprite>(Core.AssetDirectory + "grounds/", name => Look().Grounds.TryGet(name, out _),
            name => new ViewSprite(Look().Grounds[name], Look().Images, ViewSprite.Whole));
        assets.RegisterFolder<ISprite>(Core.AssetDirectory + "floors/", name => Look().Grounds.TryGet(name, out _),
            name => new ViewSprite(Look().Grounds[name], Look().Images, ViewSprite.Clearing, hasProps: false));
        assets.RegisterFolder<ISprite>(Core.AssetDirectory + "essences/", name => Look().Figures.TryGet(name, out _),
            name => new EssenceSprite(Look().Icons["essence"], Look().Figures[name]));
        assets.RegisterFolder<ISprite>(Core.AssetDirectory + "portraits/", HasFigure, name => new PortraitSprite(FigureOf(name), SkinOf(name)));
        assets.RegisterFolder<ISprite>(Core.AssetDirectory + "figures/", HasFigure, name => new StandingSprite(FigureOf(name), SkinOf(name)));

        // The name of the figure, and a mood.
        assets.RegisterFolder<ISprite>(Core.AssetDirectory + "stickers/", HasFigure, name => new StickerSprite(FigureOf(name), FigureIn("/" + name).Skin));

        assets.RegisterFolder<ISprite>(Core.AssetDirectory + PictureFolder, name => Look().Pictures.Has(name),
            name => new PictureSprite(Look().Pictures[name], Look().Images));

        assets.RegisterFolder<ISprite>(Core.AssetDirectory + "lessons/", name => Look().Figures.TryGet(name.Split('/')[0], out _),
            name => new LessonSprite(name, Look().Figures, Look().Icons, Look().Images));

        bool HasFigure(string name) => Look().Figures.TryGet(FigureIn("/" + name).Id, out _);
        Figure FigureOf(string name) => Look().Figures[FigureIn("/" + name).Id];
        string SkinOf(string name) => FigureOf(name).Skins.Contains(FigureIn("/" + name).Skin) ? FigureIn("/" + name).Skin : Figure.UsualSkin;
    }
}
