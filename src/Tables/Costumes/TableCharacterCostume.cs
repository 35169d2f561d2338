namespace Shared.StaticData.Infos;

public sealed class TableCharacterCostume : StaticInfoBase
{
    [RowRef(typeof(TableCharacter))] public long CharacterID { get; set; }
    public int Tier { get; set; }

    /// <summary>Name of the skeleton skin the costume applies.</summary>
    public string Skin { get; set; } = "A";
    [TextId] public string NameTID { get; set; } = "";
    [RowRef(typeof(TableShopProduct))] public long ShopProductID { get; set; }
    [AssetKey] public string IconLink { get; set; } = "";

    /// <summary>Non-zero for a limited costume.</summary>
    public int Limite { get; set; }

    /// <summary>Label shown on a limited costume that is not owned.</summary>
    [TextId] public string LimiteText { get; set; } = "";

    /// <summary>The costume has its own effects for basic attacks.</summary>
    public bool ChangeBasicSkill { get; set; }

    /// <summary>The costume has its own effects for critical hits.</summary>
    public bool ChangeCritical { get; set; }

    /// <summary>The costume has its own effects for the active skill.</summary>
    public bool ChangeActiveSkill { get; set; }

    /// <summary>The costume has its own projectiles.</summary>
    public bool ChangeProjecttile { get; set; }
    [AssetKey] public string CostumeIcon { get; set; } = "";
    [AssetKey] public string CostumePartyIcon { get; set; } = "";

    /// <summary>Animated illustration asset; when set it takes the place of the character's.</summary>
    [AssetKey] public string SkeletonIllustImage { get; set; } = "";
    [AssetKey] public string FullImage { get; set; } = "";
    public float ImageScale { get; set; } = 1;
    public int LocationX { get; set; }
    public int LocationY { get; set; }
    public float ProfileScale { get; set; } = 1;
    public int ProfileLocationX { get; set; }
    public int ProfileLocationY { get; set; }
    public List<CostumeElement> TableData { get; set; } = [];

    /// <summary>One stat bonus.</summary>
    public sealed class CostumeElement
    {
        [TextId] public string DescTID { get; set; } = "";
        [RowRef(typeof(StatusDelta))] public long LinkedID { get; set; }

        /// <summary>Amount added to that status delta; an element with 0 adds nothing.</summary>
        public float Value { get; set; }
    }
}
