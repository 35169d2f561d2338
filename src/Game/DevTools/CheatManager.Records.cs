/*
 * Holds what the effect viewer is set to: on or off, whose attack, which action and which tab.
 * CheatManager passes its own properties on to an ICheat, which is a DummyCheat until Install puts
 * another in place and calls its Init. EffectViewerCheat answers from its fields and writes each
 * change through to PrefsManager, from which Init fills the fields again at the next start.
 */
namespace Honeymoor.Game.DevTools;

public sealed partial class CheatManager
{
    /// <summary>
    /// EffectViewerCheat stores these as numbers, so a changed number gives choices that are
    /// already stored another meaning.
    /// </summary>
    public enum SelectCharacterTypeEnum
    {
        Hero = 0,
        Boss = 1,
        Monster = 2,
    }

    /// <summary>
    /// Stored as a number too, and handed out as one through ICheats.SelectActionType.
    /// </summary>
    public enum SelectActionTypeEnum
    {
        Normal = 0,
        Critical = 1,
        Skill = 2,
    }

    public enum ToolTabType
    {
        Basic = 0,
        Animation = 1,
    }

    /// <summary>What the effect viewer shows: one attack or skill of the leader, again and again.</summary>
    public interface ICheat
    {
        /// <summary>
        /// While this is true CheatManager brings monsters to the leader; it is set to false when
        /// the game quits.
        /// </summary>
        bool IsEffectViewerMode { get; set; }

        SelectCharacterTypeEnum SelectCharacterType { get; set; }

        SelectActionTypeEnum SelectActionType { get; set; }

        int SelectActionNum { get; set; }

        ToolTabType ToolTab { get; set; }

        /// <summary>
        /// Install calls this right after putting the record in place.
        /// </summary>
        void Init();
    }

    /// <summary>Keeps the choice from one run to the next.</summary>
    /// <param name="device">Goes on in the background, where the viewer is watched.</param>
    public sealed class EffectViewerCheat(Device device) : ICheat
    {
        /// <summary>
        /// The getters read only these fields, so before Init they answer false and zero, whatever
        /// is stored.
        /// </summary>
        private bool _isEffectViewerMode;
        private SelectCharacterTypeEnum _selectCharacterType;
        private SelectActionTypeEnum _selectActionType;
        private int _selectActionNum;
        private ToolTabType _toolTab;

        public bool IsEffectViewerMode
        {
            get => _isEffectViewerMode;
            // The inner assignment sets the field and passes on the same value, so field and store
            // change together.
            set => PrefsManager.SetBoolean(PrefsManager.CheatKeyType.IsEffectViewerMode, _isEffectViewerMode = value);
        }

        public SelectCharacterTypeEnum SelectCharacterType
        {
            get => _selectCharacterType;
            set => PrefsManager.SetInt(PrefsManager.CheatKeyType.SelectCharacterType, (int)(_selectCharacterType = value));
        }

        public SelectActionTypeEnum SelectActionType
        {
            get => _selectActionType;
            set => PrefsManager.SetInt(PrefsManager.CheatKeyType.SelectActionType, (int)(_selectActionType = value));
        }

        public int SelectActionNum
        {
            get => _selectActionNum;
            // Stored like the others but not read by Init, which is why a new record begins at 0.
            set => PrefsManager.SetInt(PrefsManager.CheatKeyType.SelectActionNum, _selectActionNum = value);
        }

        public ToolTabType ToolTab
        {
            get => _toolTab;
            set => PrefsManager.SetInt(PrefsManager.CheatKeyType.ToolTab, (int)(_toolTab = value));
        }

        /// <summary>The number of the action begins at the first one each time.</summary>
        public void Init()
        {
            // Fills the fields and not the properties, whose setters would write the values
            // straight back.
            _isEffectViewerMode = PrefsManager.GetBoolean(PrefsManager.CheatKeyType.IsEffectViewerMode);
            _selectCharacterType = (SelectCharacterTypeEnum)PrefsManager.GetInt(PrefsManager.CheatKeyType.SelectCharacterType);
            _selectActionType = (SelectActionTypeEnum)PrefsManager.GetInt(PrefsManager.CheatKeyType.SelectActionType);
            _toolTab = (ToolTabType)PrefsManager.GetInt(PrefsManager.CheatKeyType.ToolTab);
            device.RunsInBackground = true;
        }
    }

    /// <summary>Never shows anything.</summary>
    public sealed class DummyCheat : ICheat
    {
        /// <summary>
        /// The setter drops its value, so the viewer can't be switched on here. The other choices
        /// are kept in memory only.
        /// </summary>
        public bool IsEffectViewerMode { get => false; set { } }

        public SelectCharacterTypeEnum SelectCharacterType { get; set; }

        public SelectActionTypeEnum SelectActionType { get; set; }

        public int SelectActionNum { get; set; }

        public ToolTabType ToolTab { get; set; }

        public void Init() { }
    }
}
