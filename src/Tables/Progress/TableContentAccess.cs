namespace Shared.StaticData.Infos;

/// <summary>The content key sent when a quick match asks for access.</summary>
public sealed class TableContentAccess : StaticInfoBase
{
    public eDefineContentsType ContentType { get; set; }

    /// <summary>The sub-content; for dungeons the TableDungeon id.</summary>
    public long ContentSubType { get; set; }

    /// <summary>Whether the server holds the content locked.</summary>
    public bool IsLock { get; set; }
}
