global using SecureByte = Quorix.Secure<byte>;
global using SecureDouble = Quorix.Secure<double>;
global using SecureFloat = Quorix.Secure<float>;
global using SecureInt = Quorix.Secure<int>;
global using SecureLong = Quorix.Secure<long>;
global using SecureSByte = Quorix.Secure<sbyte>;
global using SecureShort = Quorix.Secure<short>;
global using SecureUInt = Quorix.Secure<uint>;
global using SecureULong = Quorix.Secure<ulong>;
global using SecureUShort = Quorix.Secure<ushort>;
using System.Runtime.CompilerServices;

namespace Quorix;

/// <summary>A gameplay number that a memory editor can neither find nor change. Each store masks its bits anew; reading a manipulated one throws.</summary>
public struct Secure<T>
    where T : unmanaged
{
    ulong m_Masked,
        m_Mask,
        m_Check;

    public Secure(T value) => Value = value;

    public T Value
    {
        readonly get
        {
            if (m_Check != Check(m_Masked, m_Mask))
                throw new InvalidOperationException("a protected number was changed from outside");
            var bits = m_Masked ^ m_Mask;
            return Unsafe.As<ulong, T>(ref bits);
        }
        set
        {
            ulong bits = 0;
            Unsafe.As<ulong, T>(ref bits) = value;
            m_Mask = (ulong)Random.Shared.NextInt64();
            m_Masked = bits ^ m_Mask;
            m_Check = Check(m_Masked, m_Mask);
        }
    }

    // Zeros have the checksum zero, so that a holder that was never set reads 0.
    static ulong Check(ulong masked, ulong mask) => masked * 0x9E3779B97F4A7C15 ^ ulong.RotateLeft(mask, 29);
}
