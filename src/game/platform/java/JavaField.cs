/*
 * Reads and writes one Java field through its cached id, on the class for a static field and on
 * the object otherwise.
 */
namespace Quorix.Plugins.CachedJava;

public interface IJavaField<T>
{
    T GetField(CachedJavaObject obj);
    void SetField(CachedJavaObject obj, T val);
}

public abstract class JavaField(CachedJavaClass javaClass, string name, bool isStatic, nint ptr)
    : JavaFieldBase(javaClass, name, isStatic, ptr);

public sealed class JavaField<T>(CachedJavaClass javaClass, string name, bool isStatic, nint ptr)
    : JavaField(javaClass, name, isStatic, ptr),
        IJavaField<T>
{
    public T GetField(CachedJavaObject obj) => JavaUtility.Read<T>(Phone.GetField(obj.GetJavaPtr(IsStatic), FieldPtr));

    public void SetField(CachedJavaObject obj, T val)
    {
        var value = JavaUtility.ToJava(val);
        Phone.SetField(obj.GetJavaPtr(IsStatic), FieldPtr, value);
        // Frees the reference that ToJava makes for a string or an array; for a number there is
        // nothing to free.
        JavaUtility.Release(val, value);
    }
}
