/*
 * Copies the models of the user's equipment into one figure and moves them by the clock. Create
 * makes the object and calls Build, which needs the body first because the other parts hang on its
 * joints. The equipment is read only then, so a later change needs a new figure.
 */
using Brevant.Net;

namespace Brevant;

/// The user's robot as it is equipped now, put together from its parts, standing idly.
public sealed class RobotFigure : Component
{
    const string Folder = "Map/Player";
    const int DefaultBody = 1000001, DefaultHead = 3000001, DefaultEyes = 4000001, DefaultMouth = 5000001, DefaultBackpack = 6000022;

    /// <summary>
    /// Only parts for which an idle motion was found; the rest stand still.
    /// </summary>
    readonly List<(SceneObject Part, Motion Idle)> m_Moving = [];

    public static RobotFigure Create(SceneObject parent)
    {
        var figure = new SceneObject("Robot", parent).Add<RobotFigure>();
        figure.Build();
        return figure;
    }

    protected override void OnFrame()
    {
        // The remainder makes each motion loop: at time 7.5 a motion of length 2 is at 1.5.
        foreach (var (part, idle) in m_Moving) idle.Apply(part, (float)(Clock.Time % idle.Length));
    }

    void Build()
    {
        var body = AddPart("Bodies", EquipmentType.Body, DefaultBody, Object);
        AddPart("LowerParts", EquipmentType.Leg, UserManager.DEFAULT_LEG_MODEL_ID, JointOf(body, "LowerParts"));
        AddPart("Accessories", EquipmentType.Accessory, DefaultHead, JointOf(body, "Accessories01"));
        AddPart("Accessories", EquipmentType.Eye, DefaultEyes, JointOf(body, "Accessories02"));
        AddPart("Accessories", EquipmentType.Mouth, DefaultMouth, JointOf(body, "Accessories03"));
        AddPart("Accessories", EquipmentType.Backpack, DefaultBackpack, JointOf(body, "Accessories04"));
    }

    /// A part without a model of its own looks like the first of its kind.
    SceneObject AddPart(string folder, EquipmentType type, int fallback, SceneObject parent)
    {
        var path = $"{Folder}/{folder}/{UserManager.I.GetCurrentEquipmentModelId(type)}";
        var template = BuiltIn.Load<SceneObject>(path);
        if (template == null)
        {
            // The path changes along with the model, so that the idle motion below is also looked
            // up for the fallback.
            path = $"{Folder}/{folder}/{fallback}";
            template = BuiltIn.Load<SceneObject>(path)!;
        }
        var part = template.Copy(parent.Transform);
        if (BuiltIn.Load<Motion>($"{path}:idle") is { } idle) m_Moving.Add((part, idle));
        return part;
    }

    /// <summary>
    /// The body must have a joint of this name, even if inactive; otherwise First throws.
    /// </summary>
    static SceneObject JointOf(SceneObject body, string name) => body.GetAllInChildren<Transform>(inactiveToo: true).First(joint => joint.Object.Name == name).Object;
}
