using Honeymoor.Importer.Output;

namespace Honeymoor.Importer.Themes;

/// <summary>The cut scenes that follow a spark up into the tree. Places are units from the middle of the screen.</summary>
public static class Scenes
{
    /// <summary>Large enough for the tallest screens.</summary>
    private const float GroundScale = 1.25f;

    private const float FigureX = 230;
    private const float FigureY = 170;
    private const float FadeSeconds = 0.6f;
    private const float EnterSeconds = 0.5f;
    private const float LineSeconds = 4;

    /// <summary>The <see cref="TableCutScene.TextBoxType"/> of a line in the box below the pictures.</summary>
    private const int InBox = 1;

    /// <summary>Adds the steps of a scene: a new ground fades in, who hasn't spoken on it yet walks in, then the line is read.</summary>
    public static void Add(long group, IEnumerable<Told> lines, GameContent content)
    {
        var order = 0;
        var rows = new List<TableCutScene>();
        var ground = "";
        var known = new HashSet<string>();
        var present = new HashSet<string>();
        foreach (var line in lines)
        {
            if (line.Ground != ground)
            {
                ground = line.Ground;
                present.Clear();
                order++;
                Raise(AssetKey.Ground(ground), GroundScale, isMirrored: false);
                rows.Add(new TableCutScene
                {
                    ImageLink = AssetKey.Ground(ground),
                    ImageScale = GroundScale,
                    ImageEffect = CutsceneEffectType.Fade,
                    EffectTime = FadeSeconds,
                    EffectValue2 = 1,
                });
                Number();
            }
            order++;
            // Figures look to the left unless they are mirrored.
            var (figure, isMirrored) = (AssetKey.Figure(line.Figure), !line.IsRight);
            var isNew = present.Add(figure);
            if (isNew) Raise(figure, line.Scale, isMirrored);
            rows.Add(new TableCutScene
            {
                ImageLink = figure,
                ImageScale = line.Scale,
                ImageReverse = isMirrored,
                ImageEffect = !isNew ? CutsceneEffectType.None : line.IsRight ? CutsceneEffectType.RightEnter : CutsceneEffectType.LeftEnter,
                EffectTime = isNew ? EnterSeconds : 0,
                EffectValue1 = isNew ? (line.IsRight ? FigureX : -FigureX) : 0,
                EffectValue2 = isNew ? FigureY : 0,
                TextBoxType = InBox,
                TextBoxTime = LineSeconds,
                TextBoxTellerName = line.SpeakerTID,
                TextBoxScript = line.TextTID,
            });
            Number();
        }
        content.AddAll(rows);

        // A picture that an earlier ground covers comes to the front again.
        void Raise(string image, float scale, bool isMirrored)
        {
            if (known.Add(image)) return;
            rows.Add(new TableCutScene { ImageLink = image, ImageScale = scale, ImageReverse = isMirrored, ImageEffect = CutsceneEffectType.LastSibling });
            Number();
        }
        void Number()
        {
            var row = rows[^1];
            (row.ID, row.GroupID, row.Order) = (group * 100 + rows.Count, group, order);
        }
    }
}
