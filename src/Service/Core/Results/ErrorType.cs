namespace Korvath.Service;

/// <summary>The kinds of outcomes. A total code adds a module's number times 100 and a place in the module.</summary>
public static class ErrorType
{
    public const int SUCCESS = 0;
    public const int FAILURE = 10010000;
    public const int UNKNOWN = 10020000;
    public const int IN_PROGRESS = 10030000;
    public const int NETWORK_UNAVAILABLE = 20010000;
    public const int TIMEOUT = 20020000;
    public const int USER_CANCELED = 30010000;
    public const int NOT_SUPPORTED = 30020000;
    public const int PERMISSION = 30030000;
    public const int CLIENT_ERROR = 30040000;
    public const int SERVER_ERROR = 30050000;
    public const int NOT_AUTHENTICATED = 30060000;
    public const int THIRD_PARTY_PLUGIN_ERROR = 30070000;
    public const int EXCEPTION = 40010000;
    public const int INVALID_PARAM = 40020000;
    public const int INVALID_TOKEN = 40030000;
    public const int JSON_PARSING_FAIL = 40040000;
}
