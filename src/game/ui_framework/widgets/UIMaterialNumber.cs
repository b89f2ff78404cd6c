namespace Brevant.UI;

/// <summary>Shows a number in the world: each digit is a mesh with a picture. Meshes beyond the number's length keep their pictures.</summary>
public class UIMaterialNumber : Component, IUINumber
{
    const string MainTexture = "_Main";

    /// <summary>The digits' renderers, from the last digit to the first.</summary>
    MeshRenderer[] m_Numbers = [];
    Texture[] m_NumberTextures = [];

    public void Set(int count)
    {
        foreach (var number in m_Numbers)
        {
            number.OwnMaterial.Values.SetTexture(MainTexture, GetTexture(count % 10));
            count /= 10;
            if (count == 0)
                return;
        }
    }

    void IUINumber.SetDigital(int number) => throw new NotImplementedException("digits in the world are never hidden");

    Texture? GetTexture(int digit) => digit < m_NumberTextures.Length ? m_NumberTextures[digit] : null;
}
