using System.Globalization;
using System.Net;
using System.Runtime.CompilerServices;

namespace Honeymoor.Tests;

/// <summary>
/// What tests don't take from the machine on which they run. How it writes numbers and dates they do take: the game has to work with
/// each way.
/// </summary>
internal static class TestMachine
{
    [ModuleInitializer]
    public static void Begin()
    {
        // The servers of tests are on this machine, where a proxy doesn't look for them.
        HttpClient.DefaultProxy = new WebProxy();
        // The game begins in the language of the machine, and tests read English.
        CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo("en");
    }
}
