/*
 * Holds the mesh renderers of a town's model in four groups, and Get picks the group for a way of
 * drawing.
 */
namespace Brevant;

/// <summary>The joined meshes of a town's model, by how they are drawn.</summary>
public class BatchingInfo : Component
{
    public enum ObjectType
    {
        Base = 0,
        Glow = 1,
        Other = 2,
        Shadow = 3,
    }

    readonly MeshRenderer[] m_BaseRenderers = [],
        m_GlowRenderers = [],
        m_OtherRenderers = [],
        m_ShadowRenderers = [];

    /// <summary>
    /// Returns the array itself, so writing to it changes the group here. A value outside the enum
    /// gives an empty array, not null.
    /// </summary>
    public MeshRenderer[] Get(ObjectType type) =>
        type switch
        {
            ObjectType.Base => m_BaseRenderers,
            ObjectType.Glow => m_GlowRenderers,
            ObjectType.Other => m_OtherRenderers,
            ObjectType.Shadow => m_ShadowRenderers,
            _ => [],
        };
}
