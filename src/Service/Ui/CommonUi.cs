namespace Korvath.Service
{
    /// <summary>The SDK's own dialogs.</summary>
    public interface ICommonUi;

    public interface ICommonUiExtension
    {
        IUiContainer GetUiContainer();
    }

    /// <summary>The open dialogs of the SDK, for the back key.</summary>
    public interface IUiContainer
    {
        bool Contains();

        /// <returns>Whether there was a dialog to close.</returns>
        bool CloseLast();
    }
}

namespace Korvath.Service.Internal
{
    /// <summary>There are no dialogs yet.</summary>
    public sealed class CommonUi : ICommonUi, ICommonUiExtension, IUiContainer
    {
        public IUiContainer GetUiContainer() => this;

        public bool Contains() => false;

        public bool CloseLast() => false;
    }
}
