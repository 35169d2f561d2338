using Honeymoor.Engine;
using Honeymoor.Engine.Ui;
using Honeymoor.Game.Field;
using Honeymoor.Game.Field.Popups;
using Honeymoor.Game.Title;

namespace Honeymoor.Play.Tests;

/// <summary>What a player sees and touches.</summary>
internal static class Screen
{
    /// <summary>None while another scene is loaded.</summary>
    public static TitleScene? Title => GlobalManager.Instance.GetLastScene()?.Roots
        .Select(static root => root.GetComponentInChildren<TitleScene>()).FirstOrDefault(static title => title is not null);

    /// <summary>The message box, while it asks something.</summary>
    public static SystemMessagePopup? Message => new[] { SystemMessagePopup.ButtonType.OneButton, SystemMessagePopup.ButtonType.TwoButton }
        .Select(SystemMessagePopup.GetInstance).FirstOrDefault(static popup => popup is { IsActive: true });

    /// <summary>An open popup.</summary>
    public static T? Find<T>() where T : BasePopup
    {
        var popups = new List<T>();
        UIManager.Instance.RootCanvas!.CollectComponents(popups);
        return popups.Find(static popup => popup.IsActive);
    }

    /// <summary>The first control of a kind below another one that is shown.</summary>
    public static T? FindControl<T>(Control parent, Func<T, bool>? fits = null) where T : Control
    {
        foreach (var child in parent.Children.OfType<Control>())
        {
            if (child is T { IsActive: true } found && fits?.Invoke(found) != false) return found;
            if (FindControl(child, fits) is { } below) return below;
        }
        return null;
    }

    /// <summary>Waits till the party hunts and everything that greets a player has come, hears out who talks and closes the rest.</summary>
    public static void EnterField(this Play play)
    {
        play.Until(static () => UIManager.Instance.RootCanvas?.GetComponentInChildren<GameWidget>() is not null && CharacterManager.Instance.MyLeader is not null);
        play.Settle();
        play.Game.Host.RunSeconds(1f);
        play.Until(() =>
        {
            if (UIManager.Instance.DialogEventTID != 0) play.Game.Host.Tap(540f, 960f);
            return UIManager.Instance.DialogEventTID == 0;
        });
        play.Settle();
        UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.CloseAllPopup();
        play.Game.Host.RunSeconds(0.5f);
    }

    /// <summary>An area that begins with a story is reached: the field's screen sleeps meanwhile, with all that lies on it.</summary>
    /// <param name="meanwhile">Happens behind the story.</param>
    public static void TellStory(this Play play, Action? meanwhile = null)
    {
        var field = UIManager.Instance.RootCanvas!.GetComponentInChildren<GameWidget>()!.Object;
        field.SetActive(false);
        meanwhile?.Invoke();
        play.Game.Host.RunSeconds(2f);
        play.Settle();
        field.SetActive(true);
    }

    /// <summary>The party hunts at a rank that the player has reached.</summary>
    public static void GoTo(this Play play, long rank)
    {
        GameOverPopup.MoveToField(rank);
        // Where the party stands already, it begins anew, and until then the banner would lead it back from wherever it went meanwhile.
        play.Until(() => Play.Player.MapRank == rank && CharacterManager.Instance.MyLeader is not null && WorldManager.Instance.RankBannersShown == 0);
        play.Settle();
    }

    /// <summary>The boss of the present rank comes and falls at once, and the party hunts on at the next one.</summary>
    public static void BeatBoss(this Play play)
    {
        var next = Play.Player.MapRank + 1;
        WorldManager.Instance.ChangeAutoBossSummon(true, raiseEvent: true);
        GameScene.ProcessAutoBossSummon();
        play.Until(static () => WorldManager.Instance.IsBossPlaying);
        WorldManager.Instance.ChangeAutoBossSummon(false, raiseEvent: true);
        foreach (var boss in CharacterManager.Instance.MonsterList.Where(static monster => monster.IsBossMonster)) boss.SimulationCharacter!.Stat.SetHp(0f, forcedUpdate: true);
        play.Until(() => Play.Player.MapRank == next && CharacterManager.Instance.MonsterList.Count > 0);
        play.Settle();
    }

    /// <summary>These heroes alone hunt, in this order.</summary>
    public static void PutOnField(this Play play, params long[] heroes) => play.PutOnField([.. heroes.Select(static (hero, place) => (hero, (short)place))]);

    /// <summary>The same in chosen places of the formation.</summary>
    public static void PutOnField(this Play play, params (long Hero, short Place)[] party)
    {
        Assert.True(Play.Client.ReqSavePreset(eDefinePresetType.PresetField, Play.Player.FormationNum, "", [.. party]));
        play.Settle();
        Assert.True(Play.Client.ReqPreset());
        play.Settle();
        // As the editor does when it closes.
        EventManager.Instance.DispatchEvent(EventType.MapRankUpdate);
        play.Until(() => party.All(static place => CharacterManager.Instance.FindMyHero(place.Hero) is not null));
        play.Game.Host.RunSeconds(0.5f);
    }

    /// <summary>Taps a control once nothing lies over it any more, such as the curtain of a map that loads, and watches what it does.</summary>
    public static void Tap(this Play play, Control control)
    {
        play.Touch(control);
        play.Game.Host.RunSeconds(0.5f);
    }

    /// <summary>The tap alone. What soon passes may be over half a second later: a connection that it ends may be back by then.</summary>
    public static void Touch(this Play play, Control control)
    {
        play.Until(() => IsInReach(play, control));
        play.Game.Host.Tap(control.CanvasBounds.MidX, control.CanvasBounds.MidY);
    }

    /// <summary>A button by its text.</summary>
    public static Button? FindButton(Control parent, string text) => FindControl<Button>(parent, button => button.Text == text);

    /// <summary>
    /// Taps a control again and again: the first taps may go to somebody who is talking. Each waits for the server's
    /// answers, so what one tap asked for isn't asked for twice.
    /// </summary>
    public static void TapUntil(this Play play, Func<Control?> find, Func<bool> isDone) => play.Until(() =>
    {
        if (isDone() || find() is not { } control) return isDone();
        play.Game.Host.Tap(control.CanvasBounds.MidX, control.CanvasBounds.MidY);
        play.Settle();
        return isDone();
    });

    /// <summary>Whether a tap on the middle of a control would reach it.</summary>
    public static bool Reaches(this Play play, Control control) => IsWithin(HitTest(play, control), control);

    private static bool IsInReach(Play play, Control control) => play.Reaches(control) || IsWithin(control, HitTest(play, control));

    private static Control? HitTest(Play play, Control control) =>
        Interaction.Of(play.Game.Runtime).HitTest(new(control.CanvasBounds.MidX, control.CanvasBounds.MidY));

    private static bool IsWithin(Control? control, Control? around)
    {
        while (control is not null && control != around) control = control.ParentControl;
        return control is not null;
    }

    /// <param name="framesHeld">0 for a tap that comes and goes within a frame. A key that is held repeats.</param>
    public static void PressBack(this Play play, int framesHeld = 1)
    {
        play.Game.Runtime.Input.Press(Key.Back);
        for (var frame = 0; frame < framesHeld; frame++)
        {
            play.Game.Host.Run(1);
            if (frame > 0) play.Game.Runtime.Input.Press(Key.Back);
        }
        play.Game.Runtime.Input.Release(Key.Back);
        play.Game.Host.Run(1);
    }

    /// <summary>Lets the finger down, lift or move at the middle of a control.</summary>
    public static void Push(this Play play, PointerAction action, Control control)
    {
        var place = control.CanvasBounds;
        play.Game.Runtime.Input.Push(new PointerEvent(action, 0, place.MidX, place.MidY));
        play.Game.Host.Run(1);
    }
}
