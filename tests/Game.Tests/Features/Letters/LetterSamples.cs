/*
 * Registers the mail popup as a sample with four letters that differ in age, time left and number
 * of rewards. The letters are added to the shared DataManager before the popup opens.
 */
using Honeymoor.Game.Features.Letters;
using Honeymoor.Game.Tests.Screens;
using Honeymoor.Game.Tests.View;

namespace Honeymoor.Game.Tests.Features.Letters;

public sealed class LetterSamples : ScreenSamples
{
    private const int Goods = (int)eDefineMetaType.Goods;

    public LetterSamples() : base(static () => HuntingPlayer.Fill()) => Add<MailPopup>(static view =>
    {
        DataManager.Instance.AddMailList(
        [
            Letter(4, 29, (Goods, 1, 1_200), (Goods, 2, 10), (Goods, 6, 350)), Letter(2, 30, (Goods, 1, 300)), Letter(6, 6, (Goods, 2, 6)), Letter(9, 9999),
        ]);
        view.OpenPopup();
    });

    /// <summary>
    /// The row also sets the age: Letter(4, 29) was written 4 hours before HuntingPlayer.Now and
    /// runs out 29 days after it. Without rewards the list is empty, not null.
    /// </summary>
    private static MailDataPacket Letter(long row, int days, params (int, long, long)[] rewards) => new()
    {
        ID = Guid.NewGuid(), TID = row, CreateTime = HuntingPlayer.Now.AddHours(-row), LimitTime = HuntingPlayer.Now.AddDays(days), CustomRewards = [.. rewards],
    };
}
