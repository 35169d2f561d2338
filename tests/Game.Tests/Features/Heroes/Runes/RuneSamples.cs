using Honeymoor.Game.Features.Heroes.Runes;
using Honeymoor.Game.Tests.Screens;

namespace Honeymoor.Game.Tests.Features.Heroes.Runes;

public sealed class RuneSamples : ScreenSamples
{
    public RuneSamples() : base(GrownHeroes.Enter)
    {
        Add<RunePopup>(static view =>
        {
            var runes = TableManager.Instance.Rows<TableRune>().ToList();
            DataManager.Instance.SetRuneDataList([.. runes.Take(7).Select(static (rune, i) => new RuneDataPacket { TID = rune.ID, Stack = i + 1 })]);
            DataManager.Instance.HeroDataList[1].RuneID = runes[2].ID;
            view.OpenPopup();
            view.OnClickRune(DataManager.Instance.RuneInventory[3]);
        });
        Add<RuneReplacePopup>(static view =>
        {
            var runes = TableManager.Instance.Rows<TableRune>().ToList();
            view.Open(runes[0], runes[^1]);
        });
    }
}
