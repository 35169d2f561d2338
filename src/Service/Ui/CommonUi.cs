/*
 * Hands out a new builder for each toast, popup or dropdown, and keeps the containers they share.
 * One object serves as both the common interface and its extension.
 */
namespace Korvath.Service
{
    /// <summary>The SDK's own dialogs, over any screen of the game.</summary>
    public interface ICommonUi
    {
        IToastBuilder CreateToastBuilder();
        IPopupBuilder CreatePopupBuilder();
        ICommonUiExtension GetExtension();
    }

    public interface ICommonUiExtension
    {
        IDropdownBuilder CreateDropdownBuilder();
        IUiContainer GetUiContainer();
    }
}

namespace Korvath.Service.Internal
{
    /// <inheritdoc cref="ICommonUi"/>
    public sealed class CommonUi : ICommonUi, ICommonUiExtension
    {
        private readonly UiContainer _uiContainer = new();
        private readonly ToastContainer _container = new();

        /// <summary>
        /// Templates are registered here, before any builder can be handed out, so the service host
        /// must already be running and offer Assets.
        /// </summary>
        public CommonUi() => UiTemplates.Register(ServiceHost.Current.Runtime.Services.Get<Assets>());

        /// <summary>
        /// On Android the system's own toast is used, which bypasses _container; elsewhere all
        /// toasts share it.
        /// </summary>
        public IToastBuilder CreateToastBuilder() =>
            Phone.Android is { } android ? new ToastBuilderNativeAndroid(android) : new ToastBuilder(_container);

        public IPopupBuilder CreatePopupBuilder() => new PopupBuilder();

        public ICommonUiExtension GetExtension() => this;

        public IDropdownBuilder CreateDropdownBuilder() => new DropdownBuilder();

        public IUiContainer GetUiContainer() => _uiContainer;
    }
}
