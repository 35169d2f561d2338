namespace Honeymoor.Game.Features.Economy.Rewards;

internal static class TierLabels
{
    /// <summary>Names a tier in its colours.</summary>
    /// <param name="tier">Counted from 0, as in the tables.</param>
    public static void ShowTier(this TierLabel label, int tier)
    {
        label.Tier = tier + 1;
        label.Text = TableManager.Instance.TextTableData.GetTierText((eDefineTier)tier);
    }
}
