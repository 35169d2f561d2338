namespace Korvath.Service
{
    /// <summary>The open dialogs of the SDK, the latest on top, for the back key.</summary>
    public interface IUiContainer
    {
        void Add(ICloseUi closeUi);
        bool Contains();

        /// <summary>Asks the uppermost dialog to close.</summary>
        /// <returns>Whether the key was for the SDK: a dialog is open, or is closing.</returns>
        bool CloseLast();

        /// <summary>Called by a dialog that ends, however it does.</summary>
        void Remove(ICloseUi closeUi);
        void Clear();
    }
}

namespace Korvath.Service.Internal
{
    /// <inheritdoc cref="IUiContainer"/>
    public sealed class UiContainer : IUiContainer
    {
        private const string TypeName = "UiContainer";

        private readonly List<ICloseUi> _open = [];
        private ICloseUi? _closing;

        public void Add(ICloseUi closeUi)
        {
            _open.Add(closeUi);
            Tell("Add(closeUi)", closeUi);
        }

        public bool Contains() => _open.Count > 0;

        public bool CloseLast()
        {
            if (_open.Count == 0) return false;
            if (_closing is not null) return true;
            var last = _closing = _open[^1];
            last.Close(() => EndClose(last));
            Tell("CloseLast()", last);
            return true;
        }

        public void Remove(ICloseUi closeUi)
        {
            _open.Remove(closeUi);
            EndClose(closeUi);
            Tell("Remove()", closeUi);
        }

        public void Clear()
        {
            _open.Clear();
            _closing = null;
            Tell("Clear()", null);
        }

        private void EndClose(ICloseUi closeUi)
        {
            if (_closing == closeUi) _closing = null;
        }

        private void Tell(string methodName, ICloseUi? closeUi)
        {
            if (DebugLog.UseLog) DebugLog.Log(TypeName, methodName, _open.Count.ToString(Helpers.InvariantCulture), closeUi?.GetType().Name ?? "");
        }
    }
}
