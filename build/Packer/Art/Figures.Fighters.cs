using System.Linq;
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Packer.Art;

/// <summary>Monsters and partners: whole figures that bring their controller, their shadow and their measures for a fight.</summary>
sealed partial class Figures
{
    /// <summary>All fighters have it at their root, so that one effect fits all.</summary>
    const float FighterScale = 2;

    /// <summary>What an attacker leaves between the two bodies, in units of the field: its lunge bridges that.</summary>
    const float Gap = 0.9f;

    /// <summary>Of the shadow's picture, in pixels.</summary>
    const float ShadowWidth = 200;

    /// <summary>The root turns to where the unit goes. Below it "side" stays flat, and "drawn" turns the drawing to the right.</summary>
    void WriteFighter(Utf8JsonWriter json, Plan plan, Rig rig, Vector2 body)
    {
        float scale = plan.Scale ?? 1;
        json.WriteString("layer", FightScenes.Layer);
        WritePlace(json, FighterScale);
        json.WritePropertyName("components");
        FighterComponents(body * scale / PixelsPerUnit).WriteTo(json);
        json.WriteStartArray("children");
        Shadow(body.X * scale * 1.15f / ShadowWidth).WriteTo(json);
        OpenNode(json, "side", SideOn());
        json.WriteStartArray("children");
        OpenNode(json, "drawn", []);
        WritePlace(json, scale, turned: rig.FacesLeft);
        json.WriteStartArray("children");
        WriteMovingRig(json, plan, rig);
        CloseNode(json);
        CloseNode(json);
        json.WriteEndArray();
    }

    static JsonObject FighterComponents(Vector2 size) => new()
    {
        ["Figure"] = new JsonObject(),
        ["FightViewPet"] = new JsonObject { ["model_size"] = new JsonArray(size.X, size.Y), ["attack_radius"] = size.X * FighterScale / 2 + Gap },
        ["HurtFlash"] = new JsonObject { ["Light"] = Folders.AssetOf("shaders/light.shader.json") },
    };

    void WriteMovingRig(Utf8JsonWriter json, Plan plan, Rig rig)
    {
        var seconds = Seconds(plan.Rig, rig);
        var pictures = Hang(rig, seconds, plan.Pictures);
        var skin = Skin(pictures);
        skin["Bones"] = new JsonArray([.. pictures.Select(x => (JsonNode)(rig.PathOf(x.Part) + (x.Bone == x.Part.Name ? "" : "/" + x.Bone)))]);
        OpenNode(json, "rig", new() { ["Animator"] = new JsonObject { ["Controller"] = ControllerPath(plan) }, ["FigureSkin"] = skin });
        json.WriteStartArray("children");
        foreach (var part in rig.Parts.Where(x => x.Parent is null)) WriteBone(json, rig, seconds, part, rig.Ground);
        CloseNode(json);
    }

    static JsonObject Shadow(float scale)
    {
        var components = SideOn();
        components["SpriteRenderer"] = new JsonObject { ["Sprite"] = "picture:effect/shadow", ["Order"] = -1 };
        return new()
        {
            ["name"] = "Shadow",
            ["layer"] = FightScenes.Layer,
            ["place"] = new JsonObject { ["scale"] = new JsonArray(scale, scale, scale) },
            ["components"] = components,
        };
    }

    static JsonObject SideOn() => new() { ["Transform"] = new JsonObject { ["SideOn"] = true } };

    static void WritePlace(Utf8JsonWriter json, float scale, bool turned = false)
    {
        json.WriteStartObject("place");
        WriteVector(json, "scale", scale, scale, scale);
        if (turned) WriteVector(json, "angles", 0, 180, 0);
        json.WriteEndObject();
    }

    static void OpenNode(Utf8JsonWriter json, string name, JsonObject components)
    {
        json.WriteStartObject();
        json.WriteString("name", name);
        json.WritePropertyName("components");
        components.WriteTo(json);
    }

    /// <summary>After its children.</summary>
    static void CloseNode(Utf8JsonWriter json)
    {
        json.WriteEndArray();
        json.WriteEndObject();
    }
}
