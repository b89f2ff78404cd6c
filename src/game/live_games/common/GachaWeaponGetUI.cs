namespace Brevant.Live.Service;

/// <summary>A weapon that the player has got, with its name.</summary>
public class GachaWeaponGetUI : Component
{
    Image m_WeaponGetImage,
        m_WeaponGetNameImage;

    // Pictures and names, from the first weapon on.
    Sprite[] m_WeaponGetSprite,
        m_WeaponGetNameSprite;

    public void SetWeaponGetSprite(int weaponId)
    {
        if (weaponId < 1 || weaponId > m_WeaponGetSprite.Length)
            return;
        Show(m_WeaponGetImage, m_WeaponGetSprite[weaponId - 1]);
        Show(m_WeaponGetNameImage, m_WeaponGetNameSprite[weaponId - 1]);
    }

    static void Show(Image image, Sprite sprite)
    {
        image.Sprite = sprite;
        image.UseSpriteSize();
    }
}
