namespace Engine;

// The phone beneath the game, as the game's platform code knows it: classes found by name, members found by name and signature. On a desktop these classes are written
// in C#, and registered under the phone's names. What they throw stays pending until it is asked for, and their listeners are called on threads of their own.

/// Classes and their members. A reference to an object or a class is good until it is deleted; a global one also on other threads. 0 is none.
public static class Phone
{
    /// From now on calls by this dotted name reach the public members of `type`; a member's signature follows from its types. A later registration replaces an earlier one.
    public static void Register(string className, Type type) => throw null!;

    /// By a name with slashes.
    public static nint FindClass(string name) => throw null!;
    public static nint NewGlobalRef(nint reference) => throw null!;
    public static void DeleteGlobalRef(nint reference) => throw null!;
    public static void DeleteLocalRef(nint reference) => throw null!;
    public static bool IsAssignableFrom(nint from, nint to) => throw null!;

    /// "(Ljava/lang/String;I)V" for a text and an int without result. A type that has no signature is an error that names it.
    public static string GetSignature(ReadOnlySpan<Type> parameters, Type result) => throw null!;
    // 0 when the class has no such member.
    public static nint GetMethodId(nint javaClass, string name, string signature, bool isStatic) => throw null!;
    public static nint GetFieldId(nint javaClass, string name, Type type, bool isStatic) => throw null!;

    // `target` is an object, or the class for a static member. Results that are objects come as new local references.
    public static PhoneValue Call(nint target, nint method, ReadOnlySpan<PhoneValue> arguments) => throw null!;
    public static PhoneValue GetField(nint target, nint field) => throw null!;
    public static void SetField(nint target, nint field, PhoneValue value) => throw null!;

    public static nint NewString(string? text) => throw null!;
    public static string? ReadString(nint reference) => throw null!;
    public static nint NewArray(Array? items) => throw null!;
    public static Array? ReadArray(nint reference, Type elementType) => throw null!;

    /// What the last call on this thread threw, or 0.
    public static nint ExceptionOccurred() => throw null!;
    public static void ExceptionClear() => throw null!;
}

/// One argument or result: read it as what it was written as.
public struct PhoneValue
{
    public long Bits;

    public static implicit operator PhoneValue(bool value) => new() { Bits = value ? 1 : 0 };
    public static implicit operator PhoneValue(int value) => new() { Bits = value };
    public static implicit operator PhoneValue(long value) => new() { Bits = value };
    public static implicit operator PhoneValue(float value) => new() { Bits = BitConverter.SingleToInt32Bits(value) };
    public static implicit operator PhoneValue(double value) => new() { Bits = BitConverter.DoubleToInt64Bits(value) };
    public readonly bool Bool => Bits != 0;
    public readonly int Int => (int)Bits;
    public readonly float Float => BitConverter.Int32BitsToSingle((int)Bits);
    public readonly double Double => BitConverter.Int64BitsToDouble(Bits);
    public readonly nint Reference => (nint)Bits;
}

/// Holds an object of the phone until it is disposed.
public class PhoneObject : IDisposable
{
    /// A new one, by the constructor that fits the arguments.
    public PhoneObject(string className, params object?[] arguments) => throw null!;
    /// Takes over a local reference.
    public PhoneObject(nint localReference) => throw null!;
    protected PhoneObject() { }
    // Borrowed: good while this handle lives.
    public nint RawObject => throw null!;
    public nint RawClass => throw null!;
    /// For a single call; code that calls often keeps the method's id.
    public T Call<T>(string method, params object?[] arguments) => throw null!;
    public void Dispose() => throw null!;
}

/// Holds a class, for its static members.
public sealed class PhoneClass : PhoneObject
{
    public PhoneClass(string className) => throw null!;
}

/// A listener that the phone's classes can call: its public methods answer to the interface's. They run on threads of the phone.
public abstract class PhoneProxy(string interfaceName)
{
    public string InterfaceName => interfaceName;
}

/// An action for the phone's classes to run.
public sealed class PhoneRunnable(Action action)
{
    public void Run() => action();
}
