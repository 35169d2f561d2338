namespace Korvath.Service;

/// <summary>A shown page: within the game, or in the system's browser.</summary>
public interface IWebViewDialog
{
    /// <summary>Raised when it can load a page.</summary>
    void SetOnShowEvent(ResultDelegate<IWebViewDialog>? listener);

    /// <summary>Raised with each link of the page that is no web address.</summary>
    void SetOnDeepLinkEvent(ResultDelegate<IWebViewDialog, string>? listener);
    void SetOnRewardEvent(ResultDelegate<IWebViewDialog, string>? listener);

    /// <summary>Raised once, however it ends, with what it hands back.</summary>
    void SetOnCloseEvent(ResultDelegate<IWebViewDialog, string?>? listener);
    void SetOnUrlUpdatedEvent(Action<string>? listener);
    WebViewConfiguration GetConfiguration();
    bool SetConfiguration(WebViewConfiguration configuration);

    /// <summary>Goes back in the page, or asks to close.</summary>
    void OnBackButtonPressed();
    void Show();
    bool LoadUrl(WebViewRequest request);

    /// <summary>Asks the one who shows the page to close it.</summary>
    void AskClose(WebViewCloseType closeType, string? closeData);
    void Close();
}

public interface IWebViewExecuteJavaScript
{
    void ExecuteJavaScript(string script);
}

public interface IWebViewExecuteOnReward
{
    void OnReward(string value);
}

/// <summary>A dialog that can end without ever having shown its page.</summary>
public interface IWebViewFailure
{
    bool HasFailed { get; }
}

/// <summary>Tells whose page asks for something, while it asks.</summary>
public interface IWebViewAsker
{
    /// <summary>Whether the asking page, and the one it stands in, are the publisher's.</summary>
    bool IsPublisherAsking { get; }

    /// <summary>Whether the page on view is the publisher's. Scripts run there, whoever has asked for them.</summary>
    bool IsPublisherShown { get; }
}

/// <summary>Joins a dialog to the contents that it shows.</summary>
public interface IWebViewDialogController
{
    IWebViewContents Contents { get; }
    IWebViewDialog Dialog { get; }
    void Show();
}

/// <summary>The open pages, the latest on top.</summary>
public interface IWebViewDialogControllerManager
{
    bool TryGet([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out IWebViewDialogController? last);
    bool Add(IWebViewDialogController? controller);

    /// <summary>Takes out the lowest place of a controller.</summary>
    bool Remove(IWebViewDialogController? controller);

    /// <summary>Forgets all; their dialogs stay open.</summary>
    void Clear();
}
