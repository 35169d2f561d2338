using System.Globalization;

namespace Korvath.Service
{
    public interface IForumExtension
    {
        IForumServer GetServer();
    }

    /// <summary>Asks the forum's server. Each call is answered once.</summary>
    public interface IForumServer
    {
        void GetExist(ForumServerRequestHeaders requestHeaders, string? gameCode, ResultDelegate<IResult, ForumServerGetExistResponse>? listener);
        void GetOfficialCafeId(ForumServerRequestHeaders requestHeaders, ResultDelegate<IResult, ForumServerGetOfficialCafeIdResponse>? listener);
        void GetOfficialInformation(
            ForumServerGetOfficialInformationRequestBody requestBody, ResultDelegate<IResult, ForumServerGetOfficialInformationResponse>? listener);
        void GetArticle(ForumServerGetArticleRequestBody requestBody, ResultDelegate<IResult, ForumServerGetArticleResponse>? listener);
    }

    /// <summary>Tells the server who asks.</summary>
    public readonly record struct ForumServerRequestHeaders(string? Cookie)
    {
        /// <summary>Names and values stand there as they are, but for what would end the line.</summary>
        public ForumServerRequestHeaders(IReadOnlyDictionary<string, string?> cookies)
            : this(string.Concat(cookies.Select(static cookie => $"{cookie.Key}={string.Concat((cookie.Value ?? "").Where(static c => !char.IsControl(c)))};"))) { }

        public Dictionary<string, string?> ToDictionary() => new() { ["Cookie"] = Cookie };
    }

    /// <summary>Numbers of -1 are left to the server.</summary>
    public sealed record ForumServerGetOfficialInformationRequestBody(
        string? GameCode, string? ForumId, IReadOnlyList<string> InformationTypes, long Start = -1, long Rows = -1, int CategorySeq = -1);

    /// <inheritdoc cref="ForumServerGetOfficialInformationRequestBody"/>
    public sealed record ForumServerGetArticleRequestBody(string? GameCode, string? ForumId, long ArticleSeq, int MenuSeq = -1, string ForumType = "official");
}

namespace Korvath.Service.Internal
{
    /// <inheritdoc cref="IForumServer"/>
    public sealed class ForumServer(IService service) : IForumServer
    {
        private const string TypeName = "Korvath.Service.WebView.Forum.Internal.ForumServer";
        private const int Unset = -1;

        public void GetExist(ForumServerRequestHeaders requestHeaders, string? gameCode, ResultDelegate<IResult, ForumServerGetExistResponse>? listener) =>
            Ask("GetExist(header, request, response)", ["api", "game", gameCode, "information", "exist"], [], requestHeaders.ToDictionary(), listener);

        public void GetOfficialCafeId(ForumServerRequestHeaders requestHeaders, ResultDelegate<IResult, ForumServerGetOfficialCafeIdResponse>? listener) =>
            Ask("GetOfficialCafeId(header, request, response)", ["cafe", "officialCafeId"], [], requestHeaders.ToDictionary(), listener);

        public void GetOfficialInformation(
            ForumServerGetOfficialInformationRequestBody requestBody, ResultDelegate<IResult, ForumServerGetOfficialInformationResponse>? listener)
        {
            var query = new Dictionary<string, string?>();
            if (requestBody.InformationTypes.Count > 0) query["informationTypes"] = string.Join(',', requestBody.InformationTypes);
            AddNumber(query, "start", requestBody.Start);
            AddNumber(query, "rows", requestBody.Rows);
            AddNumber(query, "categorySeq", requestBody.CategorySeq);
            Ask("GetOfficialInformation(request, response)",
                ["api", "game", requestBody.GameCode, "official", "forum", requestBody.ForumId, "information"], query, null, listener);
        }

        public void GetArticle(ForumServerGetArticleRequestBody requestBody, ResultDelegate<IResult, ForumServerGetArticleResponse>? listener)
        {
            var query = new Dictionary<string, string?>();
            AddNumber(query, "menuSeq", requestBody.MenuSeq);
            var article = requestBody.ArticleSeq.ToString(CultureInfo.InvariantCulture);
            Ask("GetArticle(request, response)",
                ["api", "game", requestBody.GameCode, requestBody.ForumType, "forum", requestBody.ForumId, "article", article], query, null, listener);
        }

        private static void AddNumber(Dictionary<string, string?> query, string name, long value)
        {
            if (value != Unset) query[name] = value.ToString(CultureInfo.InvariantCulture);
        }

        private void Ask<T>(
            string methodName, string?[] path, Dictionary<string, string?> query, Dictionary<string, string?>? headers, ResultDelegate<IResult, T>? listener)
            where T : struct, IIsSuccess
        {
            var trace = new Trace(TypeName, methodName);
            if (!service.GetVexa2().TryGetConstants("forumServerUrl", out string? forumServerUrl))
            {
                trace.Warn("IsForumServerUrlValid", false);
                listener?.Invoke(ResultFactory.CreateResult(ErrorType.CLIENT_ERROR, "forumServerUrl is null or empty"), default);
                return;
            }
            var url = string.IsNullOrEmpty(forumServerUrl) ? "" : UrlUtility.CombineQuery(UrlUtility.Combine([forumServerUrl, .. path]), query);
            service.GetNetworkManager().CreateGet(url, headers, (IResult sent, byte[]? body) =>
            {
                var isDone = NetworkManagerUtility.GetResultAndResponse<T>(
                    sent, body, JsonComplex.TryGetFromBytearray, out var result, out var response, TypeName, methodName);
                listener?.Invoke(isDone ? ResultFactory.CreateResult(0, result) : result, response);
            });
        }
    }
}
