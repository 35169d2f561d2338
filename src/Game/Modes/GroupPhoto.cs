using System.Numerics;
using Honeymoor.Engine.Drawing;
using Honeymoor.Engine.Drawing.Images;
using Honeymoor.Engine.Drawing.Shapes;
using Honeymoor.Engine.Motion;
using Honeymoor.Game.Features.Heroes.Formation;
using Honeymoor.Game.Features.Heroes.Roster;

namespace Honeymoor.Game.Modes;

/// <summary>
/// A photograph of everybody who was there: the party in front and the lord behind it, on the ground where they fought. The lord
/// always blinks. The pet took the picture, and its paw is in it.
/// </summary>
public sealed class GroupPhoto : Control
{
    /// <summary>How it lies on the paper, in degrees.</summary>
    private const float Tilt = -1.6f;

    private const float FlashTime = 0.1f, FallTime = 0.25f;

    private static readonly StillForm Form = new(872f, 640f);

    private Shot? _shot;
    private float _flash;

    public GroupPhoto() : base("Photograph")
    {
        (Height, Margin, TakesInput) = (Form.Height, new Edges(0f, 0f, 0f, 16f), false);
    }

    /// <summary>Takes a new picture, which is painted beside the game. When it is ready, there is a flash, and it falls onto the sheet.</summary>
    /// <param name="backdrop">A ground or the room of a dungeon, as design rows name them.</param>
    /// <param name="preset">Whose chosen formation fought.</param>
    /// <param name="lord">None where nobody was beaten.</param>
    public IEnumerator<Wait> Take(string backdrop, eDefinePresetType preset, TableCharacter? lord)
    {
        this.StopTweens();
        // What is stuck on it waits with it.
        (_shot, _flash, LocalScale) = (null, 0f, Vector3.Zero);
        var shot = new Shot(Look, backdrop, FiguresOf(preset), lord);
        // Without a window nobody minds the moment that it takes.
        if (Runtime.Services.Get<Device>().HasWindow) yield return Wait.For(Look.Images.PrepareAsync(shot, Form));
        _shot = shot;
        Fall();
    }

    protected override void OnDraw(SKCanvas canvas, float opacity)
    {
        if (_shot is not null) Look.Images.Draw(canvas, _shot, (Bounds.Width - Form.Width) / 2f, 0f, Form, opacity.AsTint());
    }

    /// <summary>It lights up the whole screen.</summary>
    protected override void OnDrawOver(SKCanvas canvas, float opacity)
    {
        if (_flash > 0f) canvas.DrawColor(_flash.AsTint(), SKBlendMode.SrcOver);
    }

    private void Fall()
    {
        // The sequence begins with the next picture, and nobody may see the photograph before its flash.
        (LocalScale, LocalTurn, _flash) = (new Vector3(1.45f, 1.45f, 1f), 11f, 1f);
        var sequence = this.StartSequence();
        sequence.Next(this.Animate(1f, 0f, FlashTime, flash => _flash = flash).With(Ease.In));
        sequence.Next(this.ScaleTo(1f, FallTime).With(Ease.In));
        sequence.Together(this.TurnTo(0f, FallTime));
        sequence.InRealTime();
    }

    /// <summary>The leader first, then those who fight in front.</summary>
    private static (string Id, string Skin)[] FiguresOf(eDefinePresetType preset)
    {
        var player = DataManager.Instance;
        var formation = player.GetFormationData(preset, FormationKind.ChosenNum(preset));
        return
        [
            .. formation.HeroDict.OrderBy(place => place.Key != formation.LeaderID).ThenBy(static place => place.Value)
                .Select(place => player.FindHeroData(place.Key)).OfType<HeroData>()
                .Where(static hero => hero.CharacterTable is not null).Select(static hero => HeroCards.FigureOf(hero, hero.CharacterTable!)),
        ];
    }

    /// <summary>One picture that was taken. It is painted once, on any thread.</summary>
    private sealed class Shot(Look look, string backdrop, (string Id, string Skin)[] party, TableCharacter? lord) : IStill
    {
        /// <summary>The lord's face looks out over the heads of the party. Some have more on their heads than fits the picture.</summary>
        private const float FaceLine = -62f, MostAboveFace = 260f;

        private const int FewHeroes = 3;
        private const float LeastFeet = 90f;

        private const float LordWidth = 480f, MostLordScale = 2.05f;
        private const int FrontRow = 6;

        /// <summary>Between two who stand beside each other in front.</summary>
        private const float Step = 105f;

        private static readonly SKRect Paper = new(-438f, -306f, 438f, 312f), Print = new(-406f, -267f, 406f, 219f);

        /// <summary>Where those stand who have no place in front, beside the lord.</summary>
        private static readonly (float X, float Y)[] BackRow = [(-246f, 98f), (248f, 96f), (-352f, 92f), (344f, 92f)];

        /// <summary>The paper is turned, and has a shadow.</summary>
        float IStill.Margin(StillForm form) => 40f;

        void IStill.Paint(SKCanvas canvas, StillForm form)
        {
            canvas.Translate(form.Width / 2f, form.Height / 2f);
            canvas.RotateDegrees(Tilt);
            DrawPaper(canvas);
            using var edge = Shape.Leaf(Print, 10f);
            canvas.Save();
            canvas.ClipRoundRect(edge, antialias: true);
            DrawBackdrop(canvas);
            if (lord is not null) DrawLord(canvas, lord);
            for (var i = Math.Min(party.Length, FrontRow + BackRow.Length) - 1; i >= 0; i--) DrawHero(canvas, i);
            look.Pictures["photo-paw"].Draw(canvas, look.Images, SKRect.Create(262f, 5f, 300f, 360f), SKColors.White);
            canvas.Restore();
            using var line = Brush.Line(look.Palette["ink@0.55"], 4f);
            canvas.DrawRoundRect(edge, line);
        }

        private void DrawPaper(SKCanvas canvas)
        {
            using var leaf = Shape.Leaf(Paper, 16f);
            using var shadow = Brush.Fill(look.Palette["night@0.4"]).Blur(12f);
            using var ink = Brush.Line(look.Palette.Ink, 10f);
            using var white = Brush.Down(Paper.Top, Paper.Bottom, [SKColors.White, look.Palette["#F6ECD8"]]);
            canvas.DrawRoundRect(leaf, shadow);
            canvas.DrawRoundRect(leaf, ink);
            canvas.DrawRoundRect(leaf, white);
        }

        /// <summary>With the light of the flash.</summary>
        private void DrawBackdrop(SKCanvas canvas)
        {
            var room = GameAssets.PictureIn(backdrop);
            if (room.Length > 0) look.Pictures[room].Draw(canvas, look.Images, SKRect.Create(-560f, -470f, 1134f, 798f), SKColors.White);
            else if (look.Grounds.TryGet(System.IO.Path.GetFileName(backdrop), out var ground))
            {
                canvas.Save();
                canvas.Translate(-594f, -640f);
                canvas.Scale(1.1f);
                ground!.DrawBehind(canvas, camera: 0f, seconds: 0f);
                ground.DrawProps(canvas, camera: 0f, above: 0f, below: Engine.Drawing.Grounds.Ground.Height);
                canvas.Restore();
            }
            using var light = Brush.Down(Print.Top, Print.Bottom, [look.Palette["#FFF0B0@0.2"], look.Palette["#FFF0B0@0"]]);
            canvas.DrawRect(Print, light);
        }

        private void DrawLord(SKCanvas canvas, TableCharacter row)
        {
            if (!look.Figures.TryGet(GameAssets.FigureIn(row.Template).Id, out var figure)) return;
            var (bounds, player) = (figure!.BoundsOf(row.Skin), figure.CreatePlayer(row.Skin));
            player.Scale = 1f / figure.ScaleOf(row.Skin);
            var face = player.TryPoint("face", out var place) ? -place.Y : bounds.Height / 2f;
            var scale = MathF.Min(MostLordScale, MathF.Min(LordWidth / bounds.Width, MostAboveFace / (-bounds.Top - face)));
            // Few hide nobody's feet, and those have to stand on the ground.
            var feet = MathF.Max(FaceLine + face * scale, party.Length > FewHeroes ? 0f : LeastFeet);
            figure.Paint(canvas, 0f, feet, scale, facesRight: false, "closed", row.Skin);
        }

        /// <summary>The first ones stand in front, from the middle to the sides.</summary>
        private void DrawHero(SKCanvas canvas, int index)
        {
            if (!look.Figures.TryGet(party[index].Id, out var figure)) return;
            var inFront = Math.Min(party.Length, FrontRow);
            var place = (inFront - 1) / 2 + (index % 2 == 0 ? -index / 2 : (index + 1) / 2);
            // A full row leaves room for the paw.
            var x = (place - (inFront - 1) / 2f) * Step - inFront * 6f;
            var ((left, top), scale) = index < FrontRow ? ((x, 230f - MathF.Abs(x) * 0.06f), 0.98f) : (BackRow[index - FrontRow], 0.94f);
            figure!.Paint(canvas, left, top, scale * figure.Scale, facesRight: left < 0f, "happy", party[index].Skin, index % 3 == 1 ? "win" : null);
        }
    }
}
