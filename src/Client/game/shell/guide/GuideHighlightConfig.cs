using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Corvel;

public static class GuideConst
{
    public enum HighlightSprite { RECT, CIRCLE, MAIN_TASK }

    public enum CursorSprite { HAND }

    public enum HighlightType { ABSOLUTE_PATH, RELATIVE_PATH }

    public enum GuideBubbleType { DIRECT, TYPE_WRITER }

    /// <summary>Only a click ends its step by itself.</summary>
    public enum HighlightTargetType { CLICK, DISPLAY, KUNGFU_LEVEL }
}

/// <summary>What one step shows. Sizes, places and directions that a record leaves out follow from its control, on every shape of screen.</summary>
public sealed class GuideHighlightConfig
{
    public enum Direction { TOP, TOP_RIGHT, RIGHT, BOTTOM_RIGHT, BOTTOM, BOTTOM_LEFT, LEFT, TOP_LEFT }

    public int id;
    public bool show_highlight = true;
    public GuideConst.HighlightSprite highlight_sprite;
    public Vector2 highlight_offset_min = new(-36, -37), highlight_offset_max = new(38, 39);
    public Vector2? highlight_size;
    public bool show_cursor = true;
    /// <summary>The side from which the hand comes.</summary>
    public Direction? cursor_dir;
    public GuideConst.CursorSprite cursor_sprite;
    public Vector2? cursor_offset;
    public GuideConst.HighlightType highlight_type = GuideConst.HighlightType.RELATIVE_PATH;
    /// <summary>Names with "|" between them, each somewhere below the one before; or an absolute path.</summary>
    public string highlight_object = "";
    public bool show_bubble = true;
    public GuideConst.GuideBubbleType bubble_type = GuideConst.GuideBubbleType.TYPE_WRITER;
    /// <summary>The corner of the bubble at which its arrow sits.</summary>
    public Direction? bubble_dir;
    public bool bubble_lang = true;
    public string _bubble_text = "描述文字可能有十个字";
    public Vector2? bubble_offset;
    public GuideConst.HighlightTargetType target_type;
    public string target_param = "";

    internal string bubble_text => bubble_lang ? Lang.Get(_bubble_text) : _bubble_text;

    internal string[] Names => field ??= highlight_object.Split('|');
}

/// <summary>The records of all lessons. The id of a record is that of its step.</summary>
public sealed class GuideConfigAssetManager : SingletonBehaviour<GuideConfigAssetManager>
{
    public const string CONFIG_PATH = "Assets/Res/BundleRes/Config/Guide/GuideConfigAsset.json";

    readonly Dictionary<int, GuideHighlightConfig> _config_map = [];

    public void Init()
    {
        _config_map.Clear();
        foreach (var record in GuideFiles.Load<GuideHighlightConfig>(CONFIG_PATH) ?? []) _config_map.TryAdd(record.id, record);
    }

    public GuideHighlightConfig? GetHighlightConfig(int id) => _config_map.GetValueOrDefault(id);

    /// <summary>The build lets no record through that no lesson's file shows.</summary>
    public bool HasLesson(GuideType type) => _config_map.Keys.Any(x => x / GuideUtils.STEPS == (int)type);
}
