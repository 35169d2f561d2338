/*
 * Checks how the device code for Android and iOS turns late answers of a phone library into calls
 * on the thread that runs the game. The doubles stand in for the platform: they note what they are
 * asked and hand listeners or callbacks to other threads. An answer then waits until the test lets
 * the host run, through Until or Run, and a thread id or an empty list shows that nobody was told
 * sooner. The remaining tests feed the same doubles with scale factors and texts and compare the
 * sizes and rectangles computed from them.
 */
using System.Collections.Concurrent;
using Korvath.Service.Core.Device.Internal;

namespace Honeymoor.Service.Tests;

public sealed class PhoneTests
{
    [Fact]
    public async Task AndroidAnswersLateAndIsHeardOnTheGamesThread()
    {
        await Task.Run(() =>
        {
            using var game = new TestService(useLog: true);
            var android = new AndroidDouble();
            game.Host.Runtime.Services.Add<IAndroid>(android);
            var device = new NativeDeviceInfoAndroid(android);
            // The game is created and run on this thread, so comparing ids inside a callback shows
            // where it was delivered, while the double answers from pool threads.
            var thread = Environment.CurrentManagedThreadId;
            List<string?> told = [];
            device.Initialize((result, state) => told.Add($"{result.TotalCode} {state.PermissionState} {state.AdvertisingId} {thread == Environment.CurrentManagedThreadId}"));
            // The host hasn't run since Initialize, so the answer can't have been delivered. Until
            // then the id reads as an empty text and not as null.
            Assert.False(device.IsInitialized());
            Assert.Equal("", device.GetAdvertisingId());
            game.Until(() => device.IsInitialized());
            Assert.Equal(["0 Authorized ad True"], told);
            foreach (var line in (string[])["AdvertisingIdCallbackProxy.onNewAdId | State: 3", "AdvertisingIdCallbackProxy.onNewAdId | AdvertisingId: ad",
                "AppSetIdCallbackProxy.onAppSetId | AppSetid: set", "AppSetIdCallbackProxy.received(set)"])
                Assert.Contains(game.Lines, told => told.EndsWith(line, StringComparison.Ordinal));
            // The double gives manufacturer and model apart; the device joins them with a space.
            // The SDK version arrives as the number 30 and leaves as text.
            Assert.Equal(("Maker Model", "30", "set"), (device.GetDeviceModel(), device.GetTargetSdkVersion(), device.GetAppSetId(null)));

            Mobile.Instance.SaveData("key", "value");
            Assert.Equal("value", Mobile.Instance.LoadData("key", "none"));
            var isShared = false;
            NativeUtility.Instance.Share("text", () => isShared = thread == Environment.CurrentManagedThreadId);
            game.Until(() => isShared);
            game.Service.GetCommonUi().CreateToastBuilder().SetMessage("hello").SetDuration(3f).Show();
            game.Until(() => android.Calls.Contains("show"));
            Assert.Contains("share text", android.Calls);
            // Three seconds pick the field LENGTH_LONG, for which the double returns 1. The other
            // arguments of makeText are neither texts nor ints, so the note leaves them out.
            Assert.Contains("makeText hello 1", android.Calls);
        });
    }

    [Theory]
    [InlineData(2.625f, 360, 800)]
    [InlineData(2f, 540, 1200)]
    [InlineData(5f, 270, 600)]
    [InlineData(3.000001f, 360, 800)]
    [InlineData(0.5f, 1440, 3200)]
    public void AndroidMeasuresInStepsOfDensity(float scale, int width, int height)
    {
        // Pixels are divided by a step and not by the scale itself: 2.625 counts as 3, so 1080 / 3
        // = 360. 5 is held at 4 (1080 / 4 = 270), 0.5 is raised to 0.75 (1080 / 0.75 = 1440), and
        // 3.000001 stays at 3 and doesn't climb to 4.
        using var game = new TestService();
        game.Host.Runtime.Services.Get<Device>().Displays = [(1080, 2400)];
        Assert.Equal(new Int2(width, height), new NativeDeviceInfoAndroid(new AndroidDouble { Scale = scale }).GetViewportSize());
    }

    [Fact]
    public void OneAnswerOfIosServesAllWhoWait()
    {
        using var game = new TestService();
        var ios = new IosDouble { SafeArea = "1,2.5,3,4" };
        var device = new NativeDeviceInfoIOS(ios);
        List<string> told = [];
        device.RequestAdvertisingId((_, state) => told.Add($"first {state.PermissionState}"));
        device.RequestAdvertisingId((_, state) => told.Add($"second {state.PermissionState}"));
        var library = new Thread(() => ios.Answers.ForEach(static answer => answer(3, "ad")));
        library.Start();
        // Joining first makes the empty list meaningful: the library has finished answering, yet
        // the listeners wait for the host to run.
        library.Join();
        Assert.Empty(told);
        game.Host.Run(2);
        Assert.Equal(["first Authorized", "second Authorized"], told);
        // Halves go to the even neighbour: 1170.5 becomes 1170 and 1171.5 becomes 1172.
        Assert.Equal((new FloatRect(1f, 2.5f, 3f, 4f), new Int2(1170, 1172), 1f), (device.GetSafeArea(), device.GetDisplaySize(), device.GetScaleFactor()));
        // Three numbers make no rectangle. The device then answers with one of 540 by 960 from the
        // origin and doesn't throw.
        ios.SafeArea = "1,2,3";
        Assert.Equal(new FloatRect(0f, 0f, 540f, 960f), device.GetSafeArea());
    }

    /// <summary>Everything of Android at once: a class, its objects and what they return. Listeners are called late, from other threads.</summary>
    private sealed class AndroidDouble : IAndroid, IAndroidObject
    {
        private readonly ConcurrentDictionary<string, string> _texts = new();

        public float Scale { get; init; } = 1f;

        public ConcurrentQueue<string> Calls { get; } = new();

        public IAndroidObject? CurrentActivity => this;

        public IAndroidObject? FindClass(string name) => this;

        public IAndroidObject? Create(string className, params object?[] arguments) => this;

        /// <summary>
        /// The value is boxed and unboxed, so T has to be int exactly; another number type would
        /// throw.
        /// </summary>
        public T Get<T>(string field) => (T)(object)(field == "LENGTH_LONG" ? 1 : 0);

        public T Call<T>(string method, params object?[] arguments)
        {
            // Noting goes through the other overload, so a call with a result also stores texts
            // and wakes listeners. Unknown methods return the double itself, which keeps chained
            // calls going.
            Call(method, arguments);
            object? answer = method switch
            {
                "getTargetSdkVersion" => 30,
                "getScaleFactor" => Scale,
                "getDeviceManufacturer" => "Maker",
                "getDeviceModel" => "Model",
                "getString" => _texts.GetValueOrDefault((string)arguments[0]!, (string)arguments[1]!),
                _ => this,
            };
            return (T)answer;
        }

        public void Call(string method, params object?[] arguments)
        {
            // Objects and listeners are dropped from the note, so a test can compare it as plain
            // text, such as "share text".
            Calls.Enqueue(string.Join(' ', [method, .. arguments.Where(static argument => argument is string or int)]));
            if (method == "putString") _texts[(string)arguments[0]!] = (string)arguments[1]!;
            foreach (var argument in arguments)
            {
                // Running on the pool keeps the listener from being called before this method
                // returns by the same thread. An ad listener gets state 3 and "ad", other
                // listeners get "set".
                if (argument is Action action) Task.Run(action);
                else if (argument is AndroidListener listener) Task.Run(() => listener.Called(listener.Method == "onNewAdId" ? [3, "ad"] : ["set"]));
            }
        }

        /// <summary>
        /// One object plays every role, so disposing it in one of them must leave the others
        /// usable.
        /// </summary>
        public void Dispose() { }
    }

    private sealed class IosDouble : IIosFunctions
    {
        public string SafeArea { get; set; } = "";

        public List<Action<int, string>> Answers { get; } = [];

        public T Call<T>(string function, params object[] arguments)
        {
            // Just a call whose single argument is the callback is kept; the test answers it
            // later, from a thread of its choice.
            if (arguments is [Action<int, string> answer]) Answers.Add(answer);
            // What follows the last underscore decides, so a prefix of the function's name doesn't
            // matter. Other functions return the default of T.
            object? value = function.Split('_')[^1] switch
            {
                "getSafeArea" => SafeArea,
                "getDisplayWidth" => 1170.5f,
                "getDisplayHeight" => 1171.5f,
                _ => default(T),
            };
            return (T)value!;
        }
    }
}
