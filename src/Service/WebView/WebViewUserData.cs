/*
 * Keeps one player's current skip count and the pages put away for the day, stored as a single
 * JSON text in the preferences. The constructor moves data from the old key to the new one, and
 * Initialize then loads it. Every setter changes the record in memory and saves it whole.
 * Initialize must therefore run before any setter, or the empty starting record is written over
 * the stored one.
 */
namespace Korvath.Service
{
    /// <summary>What holds pages back for a player: how often they have signed in, and which pages they have put away for the day.</summary>
    public interface IWebViewUserData
    {
        string GetHashedPlayerId();
        bool IsNotShowToday(string? url);
        void SetNotShowToday(string? url);

        /// <summary>Whether the player has signed in often enough for pages that wait for that.</summary>
        bool IsCurrentSkipCountGreaterThanSkipCount(out int currentSkipCount, out int skipCount);
        int GetSkipCount();
        int GetCurrentSkipCount();
        void SetCurrentSkipCount(int currentSkipCount);

        /// <summary>Begins anew for another player.</summary>
        void Clear(string newHashedPlayerId);
    }
}

namespace Korvath.Service.Internal
{
    /// <inheritdoc cref="IWebViewUserData"/>
    public sealed class WebViewUserData : IWebViewUserData, IInitialize, IReset
    {
        public const string KEY_V1 = "WebView.UserData";
        public const string KEY_V2 = "Korvath.WebView.UserData";
        public const int SKIP_COUNT_FALLBACK = 3;

        private UserData _data = new();

        /// <summary>
        /// Must come before Initialize, which reads only the new key.
        /// </summary>
        public WebViewUserData() => Preferences.MigrateString(KEY_V1, KEY_V2);

        /// <summary>
        /// Text that can't be read as a record gives an empty one, so the player starts without
        /// marks and with a count of 0.
        /// </summary>
        public void Initialize() => _data = Json.TryGetFromJson(Preferences.GetString(KEY_V2), out UserData stored) ? stored : new UserData();

        /// <summary>
        /// Unlike Clear, this leaves no player id behind and resets the stored entry instead of
        /// saving a new record.
        /// </summary>
        public void Reset()
        {
            _data = new UserData();
            Preferences.Reset(KEY_V2);
        }

        public string GetHashedPlayerId() => _data.Key;

        /// <summary>Marks hold until midnight where the player is.</summary>
        public bool IsNotShowToday(string? url) =>
            Find(url) is { } mark && LocalDay(DateTimeOffset.FromUnixTimeMilliseconds(mark.Timestamp)) == LocalDay(Time.GetUtcNow());

        /// <summary>
        /// Each trimmed address has one mark, and putting the page away again renews its time in
        /// place. A second mark would go unnoticed, since Find returns the first match. Marks of
        /// past days stay in the list until Clear or Reset.
        /// </summary>
        public void SetNotShowToday(string? url)
        {
            var now = Time.GetUtcNow().ToUnixTimeMilliseconds();
            if (Find(url) is { } known) known.Timestamp = now;
            else _data.NotShowtoday.Add(new NotShowToday { Url = Trim(url), Timestamp = now });
            Save();
        }

        /// <summary>
        /// The comparison is strict: with a skip count of 3, a current count of 3 gives false and 4
        /// gives true.
        /// </summary>
        public bool IsCurrentSkipCountGreaterThanSkipCount(out int currentSkipCount, out int skipCount)
        {
            (currentSkipCount, skipCount) = (GetCurrentSkipCount(), GetSkipCount());
            return currentSkipCount > skipCount;
        }

        /// <summary>
        /// Asked of the publisher's constants on each call, so the threshold can change while the
        /// game runs.
        /// </summary>
        public int GetSkipCount() => ServiceFactory.GetService().GetVexa2().TryGetConstants("skipCount", out int count) ? count : SKIP_COUNT_FALLBACK;

        public int GetCurrentSkipCount() => _data.CurrentSkipCount;

        public void SetCurrentSkipCount(int currentSkipCount)
        {
            _data.CurrentSkipCount = currentSkipCount;
            Save();
        }

        /// <summary>
        /// Drops the count and all marks along with the old id, and saves at once.
        /// </summary>
        public void Clear(string newHashedPlayerId)
        {
            _data = new UserData { Key = newHashedPlayerId };
            Save();
        }

        private static TimeProvider Time => ServiceHost.Current.Runtime.Services.Get<TimeProvider>();

        /// <summary>
        /// Times are stored as universal time and turned into a date only when compared. At nine
        /// hours ahead, a mark set at 14:30 universal time falls on 23:30 and no longer holds at
        /// 15:00, when the next local day starts.
        /// </summary>
        private static DateTime LocalDay(DateTimeOffset time) => TimeZoneInfo.ConvertTime(time, Time.LocalTimeZone).Date;

        /// <summary>
        /// Makes "page/" and "page" the same page; null becomes the empty text, so all null
        /// addresses share one mark.
        /// </summary>
        private static string Trim(string? url) => url?.TrimEnd('/') ?? "";

        private NotShowToday? Find(string? url) => _data.NotShowtoday.Find(mark => mark.Url == Trim(url));

        private void Save()
        {
            Preferences.SetString(KEY_V2, Json.ToJson(_data));
            Preferences.Save();
        }

        private sealed class UserData
        {
            /// <summary>Tells whose marks these are.</summary>
            public string Key { get; set => field = value ?? ""; } = "";

            public int CurrentSkipCount { get; set; }

            /// <summary>In the order in which the pages were first put away.</summary>
            public List<NotShowToday> NotShowtoday { get; set => field = value ?? []; } = [];
        }

        private sealed class NotShowToday
        {
            public string Url { get; set; } = "";

            /// <summary>Universal time in milliseconds.</summary>
            public long Timestamp { get; set; }
        }
    }
}
