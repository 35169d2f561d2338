/*
 * Checks what the crowd's layer writes over the field: numbers and speech bubbles. A number passed
 * to Say waits until a draw can show it, and Waiting tells how many are left, so the tests steer
 * it by when they draw. TakePicture draws, while Run without its draw flag doesn't. Watch provides
 * a field with nothing lying over it.
 */
using Honeymoor.Game.Field.Hud;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.View.Hud;
using Orv;
using SkiaSharp;

namespace Honeymoor.Game.Tests.View.Hud;

public sealed class CrowdHudTests
{
    private static FieldGame Watch()
    {
        var field = new FieldGame(rank: 5);
        // What is offered on a new day hides the field.
        field.Run(2f);
        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.CloseAllPopup();
        field.Run(1f);
        // Taken for the sake of drawing, before the hidden parts are counted. A covered field
        // would make the numbers of Waiting meaningless.
        field.Game.Host.TakePicture().Dispose();
        Assert.Equal(0, field.Game.Runtime.CountHiddenParts());
        return field;
    }

    /// <summary>A hidden window is never drawn, perhaps for a whole night.</summary>
    [Fact]
    public void Numbers_that_nobody_sees_do_not_pile_up()
    {
        using var field = Watch();
        field.Run(5f, draw: true);
        field.Run(10f);
        // Ten seconds without drawing set the mark. Thirty more must not exceed it, or the queue
        // would grow with time.
        var waiting = CrowdHud.Current!.Waiting;
        field.Run(30f);
        Assert.InRange(CrowdHud.Current.Waiting, 0, waiting);
    }

    /// <summary>A number that nobody is there for waits.</summary>
    [Fact]
    public void Nothing_shows_of_those_who_have_not_come_yet_or_have_gone()
    {
        using var field = Watch();
        var (hud, hero) = (CrowdHud.Current!, FieldGame.Characters.MyLeader!);
        // Takes away the hero's pose, so that the number finds nobody to rise from and stays in
        // the queue.
        hero.ResetSkeleton();
        field.Game.Host.TakePicture().Dispose();
        hud.Say(hero.SimulationCharacter!.Serial, DamageType.Heal, 5f, lane: 0, right: true, isLethal: false);
        field.Game.Host.TakePicture().Dispose();
        Assert.Equal(1, hud.Waiting);
        hero.PlaySkeletonAnimation(CharacterActionType.Appear);
        field.Game.Host.TakePicture().Dispose();
        Assert.Equal(1, hud.Waiting);
        // At the very start of Appear the number still waits. Half way through, the hero counts as
        // present and the next draw uses it up.
        hero.SetAnimationPlayTime(hero.GetCurrentAnimationTotalPlayTime() / 2f);
        field.Game.Host.TakePicture().Dispose();
        Assert.Equal(0, hud.Waiting);

        // Nobody has the serial -1, so this number stays until the change of rank clears the
        // queue.
        hud.Say(serial: -1, DamageType.Heal, 5f, lane: 0, right: true, isLethal: false);
        Assert.Equal(1, hud.Waiting);
        EventManager.Instance.DispatchEvent(EventType.MapRankUpdate);
        Assert.Equal(0, hud.Waiting);
    }

    /// <summary>The near camera shows tall neighbours up to the upper edge.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(40)]
    public void A_bubble_stays_clear_of_the_panels_at_the_top(int notch)
    {
        using var field = new FieldGame(rank: 245, level: 260);
        var (camera, screen) = (CameraManager.Instance, field.Game.Runtime.Screen);
        // Keeps the size and moves just the upper edge of the usable area down by the notch.
        screen.Resize(screen.PixelWidth, screen.PixelHeight, new(0, notch, screen.PixelWidth, screen.PixelHeight));
        DataManager.Instance.UpdateNpcDataList([new FieldNpcDataPacket { TID = 51313201, CoolTime = HuntingPlayer.Now }]);
        EventManager.Instance.DispatchEvent(EventType.NPCSpawn);
        Assert.True(field.RunUntil(static () => FieldGame.Characters.NpcList.Count > 0));
        var neighbour = FieldGame.Characters.NpcList[0];
        // Puts the leader next to the neighbour, to bring the neighbour into view.
        FieldGame.Characters.MyLeader!.WarpNavMesh(neighbour.Position);
        camera.SetCameraData(FieldGame.Map.GetCameraData(1));
        field.Run(2f);
        // Time stands still between the two pictures.
        field.Game.Host.Run(1, secondsPerFrame: 0f);

        neighbour.SetDialogEnabled(false, "");
        using var silent = Draw();
        neighbour.SetDialogEnabled(true, "Boss_Line_1313201");
        using var speaking = Draw();
        // Goes down row by row to the first pixel that differs, which is the top of the bubble. If
        // no bubble shows, First throws and the test fails.
        var highest = Enumerable.Range(0, screen.PixelHeight).First(y => Enumerable.Range(0, screen.PixelWidth).Any(x => silent.GetPixel(x, y) != speaking.GetPixel(x, y)));
        var buffs = UIManager.Instance.RootCanvas!.GetComponentInChildren<BuffPanel>()!.Control.ParentControl!;
        // The row is in pixels, so it is divided by the scale before it is compared with the
        // panel.
        Assert.InRange(highest / screen.Scale, buffs.CanvasBounds.Bottom, screen.Height / 2f);

        // The world alone, without the screen that lies over it.
        SKBitmap Draw()
        {
            var picture = new SKBitmap(screen.PixelWidth, screen.PixelHeight);
            using var canvas = new SKCanvas(picture);
            canvas.Scale(screen.Scale);
            camera.MainCamera!.Draw(canvas);
            return picture;
        }
    }
}
