namespace Shared.StaticData.Infos;

/// <summary>One kind of mail.</summary>
public sealed class TableMail : StaticInfoBase
{
    /// <summary>Mail title, unless the mail carries a title of its own.</summary>
    [TextId] public string? MailName { get; set; }

    /// <summary>Mail body, unless the mail carries a message of its own.</summary>
    [TextId] public string? MailDesc { get; set; }

    /// <summary>Kind of mail; the shop's purchase result treats a product whose mail has kind 3 like a product bought with game goods.</summary>
    public int MailType { get; set; }

    /// <summary>Days until the mail expires; 9999 or more marks a mail without a time limit.</summary>
    public long ExpireDay { get; set; }

    /// <summary>What always lies in it. None for kinds into which the sender puts a present.</summary>
    [RowRef(typeof(TablePackage))] public long PackageID { get; set; }
}
