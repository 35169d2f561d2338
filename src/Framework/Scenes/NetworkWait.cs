namespace Honeymoor.Framework;

/// <summary>Keeps the player's taps back while the server is being waited for.</summary>
public sealed class NetworkWait : BaseView
{
    protected internal override bool StartsAsleep => true;

    protected override Control CreateLayout() => new Control
    {
        BlocksPointer = true,
        Children =
        [
            new Plate
            {
                Anchor = Anchor.Center,
                Padding = new Edges(36f, 24f),
                Children = [new Row { Gap = 20f, ChildAnchor = Anchor.Center, Children = [Spinner.Make(64f), Text("System_Connecting")] }],
            },
        ],
    };
}
