namespace Korvath.Service;

/// <summary>An article of the forum as its server writes it. One that lacks anything can't be read.</summary>
public record struct ForumServerGetArticle
{
    [JsonKey("gameCode", IsRequired = true)]
    public string? GameCode { get; set; }

    [JsonKey("pid", IsRequired = true)]
    public string? Pid { get; set; }

    [JsonKey("cid", IsRequired = true)]
    public string? Cid { get; set; }

    [JsonKey("memberSeq", IsRequired = true)]
    public long MemberSeq { get; set; }

    [JsonKey("forumId", IsRequired = true)]
    public string? ForumId { get; set; }

    [JsonKey("forumSeq", IsRequired = true)]
    public long ForumSeq { get; set; }

    [JsonKey("forumName", IsRequired = true)]
    public string? ForumName { get; set; }

    [JsonKey("serviceVersion", IsRequired = true)]
    public int ServiceVersion { get; set; }

    [JsonKey("languageCd", IsRequired = true)]
    public string? LanguageCd { get; set; }

    [JsonKey("objId", IsRequired = true)]
    public string? ObjId { get; set; }

    [JsonKey("id", IsRequired = true)]
    public long Id { get; set; }

    [JsonKey("menuSeq", IsRequired = true)]
    public int MenuSeq { get; set; }

    [JsonKey("nickname", IsRequired = true)]
    public string? Nickname { get; set; }

    [JsonKey("title", IsRequired = true)]
    public string? Title { get; set; }

    [JsonKey("content", IsRequired = true)]
    public string? Content { get; set; }

    [JsonKey("regDate", IsRequired = true)]
    public long RegDate { get; set; }

    [JsonKey("delFlag", IsRequired = true)]
    public int DelFlag { get; set; }

    [JsonKey("viewCount", IsRequired = true)]
    public long ViewCount { get; set; }

    [JsonKey("refId", IsRequired = true)]
    public long[]? RefId { get; set; }

    [JsonKey("viewLevel", IsRequired = true)]
    public int ViewLevel { get; set; }

    [JsonKey("parentId", IsRequired = true)]
    public long ParentId { get; set; }

    [JsonKey("myReactionType", IsRequired = true)]
    public int MyReactionType { get; set; }

    [JsonKey("thumbnailId", IsRequired = true)]
    public string? ThumbnailId { get; set; }

    [JsonKey("thumbnailUrl", IsRequired = true)]
    public string? ThumbnailUrl { get; set; }

    [JsonKey("addDate", IsRequired = true)]
    public long AddDate { get; set; }

    [JsonKey("modDate", IsRequired = true)]
    public long ModDate { get; set; }

    [JsonKey("recommendDate", IsRequired = true)]
    public long RecommendDate { get; set; }

    [JsonKey("useReply", IsRequired = true)]
    public bool UseReply { get; set; }

    [JsonKey("useComments", IsRequired = true)]
    public bool UseComments { get; set; }

    [JsonKey("useReaction", IsRequired = true)]
    public bool UseReaction { get; set; }

    [JsonKey("useSurvey", IsRequired = true)]
    public bool UseSurvey { get; set; }

    [JsonKey("useAttach", IsRequired = true)]
    public bool UseAttach { get; set; }

    [JsonKey("commentCount", IsRequired = true)]
    public long CommentCount { get; set; }

    [JsonKey("replyCount", IsRequired = true)]
    public long ReplyCount { get; set; }

    [JsonKey("reactionTotalCount", IsRequired = true)]
    public long ReactionTotalCount { get; set; }

    [JsonKey("attachFileInfo", IsRequired = true)]
    public List<ForumServerGetArticleAttachFile>? AttachFileInfo { get; set; }

    [JsonKey("reactionInfo", IsRequired = true)]
    public List<ForumServerGetArticleReaction>? ReactionInfo { get; set; }

    [JsonKey("profile", IsRequired = true)]
    public ForumServerGetArticleProfile? Profile { get; set; }
}

public record struct ForumServerGetArticleAttachFile
{
    [JsonKey("fileId", IsRequired = true)]
    public string? FileId { get; set; }

    [JsonKey("cdnDomain", IsRequired = true)]
    public string? CdnDomain { get; set; }

    [JsonKey("uploadPath", IsRequired = true)]
    public string? UploadPath { get; set; }

    [JsonKey("fileName", IsRequired = true)]
    public string? FileName { get; set; }

    [JsonKey("url", IsRequired = true)]
    public string? Url { get; set; }

    [JsonKey("originalUrl", IsRequired = true)]
    public string? OriginalUrl { get; set; }

    [JsonKey("thumbnailUrl", IsRequired = true)]
    public string? ThumbnailUrl { get; set; }

    [JsonKey("size", IsRequired = true)]
    public long Size { get; set; }

    [JsonKey("type", IsRequired = true)]
    public string? Type { get; set; }

    [JsonKey("width", IsRequired = true)]
    public int Width { get; set; }

    [JsonKey("height", IsRequired = true)]
    public int Height { get; set; }

    [JsonKey("originalWidth", IsRequired = true)]
    public int OriginalWidth { get; set; }

    [JsonKey("originalHeight", IsRequired = true)]
    public int OriginalHeight { get; set; }

    [JsonKey("thumbnailWidth", IsRequired = true)]
    public int ThumbnailWidth { get; set; }

    [JsonKey("thumbnailHeight", IsRequired = true)]
    public int ThumbnailHeight { get; set; }

    [JsonKey("thumbnails", IsRequired = true)]
    public List<ForumServerGetArticleAttachFileThumbnail>? Thumbnails { get; set; }
}

public record struct ForumServerGetArticleAttachFileThumbnail
{
    [JsonKey("tType", IsRequired = true)]
    public string? Type { get; set; }

    [JsonKey("tWidth", IsRequired = true)]
    public int Width { get; set; }

    [JsonKey("tHeight", IsRequired = true)]
    public int Height { get; set; }
}

public record struct ForumServerGetArticleProfile
{
    [JsonKey("pid", IsRequired = true)]
    public string? Pid { get; set; }

    [JsonKey("cid", IsRequired = true)]
    public string? Cid { get; set; }

    [JsonKey("memberSeq", IsRequired = true)]
    public long MemberSeq { get; set; }

    [JsonKey("nickname", IsRequired = true)]
    public string? Nickname { get; set; }

    [JsonKey("level", IsRequired = true)]
    public int Level { get; set; }

    [JsonKey("imgUrl", IsRequired = true)]
    public string? ImgUrl { get; set; }

    [JsonKey("charName", IsRequired = true)]
    public string? CharName { get; set; }

    [JsonKey("serverId", IsRequired = true)]
    public string? ServerId { get; set; }
}

public record struct ForumServerGetArticleReaction
{
    [JsonKey("type", IsRequired = true)]
    public int Type { get; set; }

    [JsonKey("cnt", IsRequired = true)]
    public int Height { get; set; }
}
