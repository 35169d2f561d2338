/*
 * Registers the profile popups and the profile panel as samples. Fill prepares the shared
 * DataManager on top of HuntingPlayer before they are shown.
 */
using Honeymoor.Game.Features.Profile;
using Honeymoor.Game.Hud;
using Honeymoor.Game.Tests.Screens;
using Honeymoor.Game.Tests.View;

namespace Honeymoor.Game.Tests.Features.Profile;

public sealed class ProfileSamples : ScreenSamples
{
    public ProfileSamples() : base(Fill)
    {
        Add<ProfilePopup>(static view => view.OpenPopup());
        Add<ProfileSelectPopup>(static view => view.OpenPopup());
        Add<ProfilePanel>(static canvas =>
        {
            // The panel isn't opened like a popup, so its control gets a place and size here and
            // its content through ReloadData.
            var panel = new ProfilePanel();
            var control = panel.AsControl();
            (control.Anchor, control.Height, control.Margin) = (Engine.Ui.Anchor.TopLeft, 94f, 20f);
            canvas.Add(control);
            return panel;
        }, static view => view.ReloadData());
    }

    private static void Fill()
    {
        HuntingPlayer.Fill();
        var player = DataManager.Instance;
        (player.BrevansData.TID, player.BrevansData.Exp) = (1, 4200);
        // Six researched monsters give the profile something to list; the ids come from the table,
        // so they exist.
        foreach (var row in TableManager.Instance.Rows<TableMonsterResearch>().Take(6))
            player.SetMonsterResearchData([new MonsterResearchDataPacket { TID = row.ID, Level = 5 }]);
    }
}
