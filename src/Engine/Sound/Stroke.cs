/*
 * Turns one layer and pitch into mono samples, in blocks of at most 32: first the source (struck
 * tones, noise or sung waves), then the optional filters, then the loudness. Synthesizer creates
 * all strokes of a sound first, sizes its buffers by their Samples, and then plays each once into
 * a span of that length. Phases, filters, decay and position carry over from block to block in the
 * fields, so a stroke can't be started again.
 */
namespace Zarn.Engine.Sound;

/// <summary>Renders one layer of one note: its wave, its filters and its course in time.</summary>
internal sealed class Stroke
{
    private const float Highest = 21_000, FadeSeconds = 0.005f, SustainedSeconds = 1;

    /// <summary>Pitches and filters that change are updated after this many samples.</summary>
    private const int Step = 32;

    private readonly InstrumentLayer _layer;
    private readonly Chance _chance;
    private readonly float _hz, _length;
    private readonly Singer[] _singers;
    private readonly Partial[]? _partials;
    private readonly (Filter Filter, float Volume)[]? _formants;
    private Filter _filter;
    private int _at;
    private float _decay = 1, _release = 1, _flutterAt = 1, _flutterFrom, _flutterTo;

    public Stroke(InstrumentLayer layer, float hz, float length, Chance chance)
    {
        (_layer, _chance) = (layer, chance);
        // A layer with its own Hz also ignores the take, whose pitch is already part of hz.
        _hz = layer.Hz > 0 ? layer.Hz : hz * layer.Ratio;
        // A note without a length rings until it has died away by itself.
        bool rings = length == 0 && layer.Sustain == 0;
        // A ringing note gets an endless length, so its release never begins. With a sustain it
        // would never die away, so a length of 0 then means one second.
        _length = rings ? float.PositiveInfinity : length == 0 ? SustainedSeconds : length;
        Samples = (int)((rings ? layer.Attack + layer.Decay : _length + layer.Release) * Synthesizer.Rate);
        _singers = [.. Enumerable.Range(0, layer.Voices).Select(NewSinger)];
        // Tones above half the sample rate, 24,000 Hz, would fold back to wrong, lower pitches. So
        // 4,000 Hz with ratio 5.5, which is 22,000, is dropped. If none remain, the array is empty
        // but not null, and the layer is silent instead of playing its wave.
        _partials = layer.Ring?.Where(partial => _hz * partial[0] < Highest).Select(partial => new Partial(_hz * partial[0], partial[1], partial[2])).ToArray();
        _flutterTo = (1 + chance.Next()) / 2;
        // Frequency divided by width gives the narrowness: 1,000 Hz with a width of 100 gives 10.
        _formants = layer.Formants?.Select(static band => (new Filter(FilterKind.Band, band[0] / band[1], band[0]), band[2])).ToArray();
        _filter = new Filter(layer.Filter, layer.Q, layer.Cutoff?[0] ?? 0);
    }

    /// <summary>The length in samples.</summary>
    public int Samples { get; }

    /// <summary>Writes all samples.</summary>
    public void Play(Span<float> samples)
    {
        for (; samples.Length > 0; samples = samples[Math.Min(Step, samples.Length)..])
        {
            Span<float> now = samples[..Math.Min(Step, samples.Length)];
            now.Clear();
            float time = (float)_at / Synthesizer.Rate;
            if (_partials is not null)
            {
                // By reference, because these are structs: otherwise a copy would advance, and
                // each block would begin at the same point again.
                foreach (ref Partial partial in _partials.AsSpan())
                    partial.Add(now);
            }
            else if (_layer.Wave == Wave.Noise)
            {
                foreach (ref float sample in now)
                    sample = _chance.Next();
            }
            else
            {
                foreach (ref Singer singer in _singers.AsSpan())
                    Sing(ref singer, now, time);
            }
            if (_formants is not null)
                Speak(now, _formants);
            if (_layer.Filter != FilterKind.None)
                Cut(now, time);
            // Must come last: it moves _at on, from which the next block gets its time, and a
            // filter after it could ring on past the fade to silence.
            Shape(now);
        }
    }

    /// <summary>The rest of a value that has been fading for some time.</summary>
    private static float Fade(float value, float seconds, float time) => value * MathF.Exp(-time / seconds);

    /// <summary>One of several voices. They differ in pitch and volume, because two equal ones could cancel each other out.</summary>
    private Singer NewSinger(int index)
    {
        int all = _layer.Voices;
        if (all == 1)
            return new Singer { Volume = 1, Sway = 1 };
        // Before the random shift, a spread of 9 puts three voices at -6, 0 and 6 cents. The
        // division by the root of their number keeps many voices from becoming much louder than a
        // few.
        return new Singer
        {
            Cents = _layer.Spread * ((2 * index + 1 + 0.8f * _chance.Next()) / all - 1),
            Phase = (1 + _chance.Next()) / 2,
            Sway = 1 + 0.3f * _chance.Next(),
            Volume = (index % 2 == 0 ? 1 : 0.5f) / MathF.Sqrt(all),
        };
    }

    private void Sing(ref Singer singer, Span<float> samples, float time)
    {
        float cents = singer.Cents;
        // The offset shrinks to 37 % within home seconds: 12 semitones with 0.1 s are 1,200 cents
        // at first and about 441 after 0.1 s.
        if (_layer.Bend is [float semitones, float home])
            cents += 100 * Fade(semitones, home, time);
        if (_layer.Vibrato is [float hz, float sway])
            cents += sway * MathF.Sin(MathF.Tau * hz * singer.Sway * time);
        float step = _hz * MathF.Pow(2, cents / 1200) / Synthesizer.Rate;
        if (_layer.Wave == Wave.Saw)
            AddSaw(ref singer, samples, step);
        else if (_layer.Fm is [float ratio, float depth, float seconds])
            AddSine(ref singer, samples, step, ratio, Fade(depth, seconds, time));
        else
            AddSine(ref singer, samples, step, ratio: 0, depth: 0);
    }

    private static void AddSaw(ref Singer singer, Span<float> samples, float step)
    {
        float phase = singer.Phase;
        foreach (ref float sample in samples)
        {
            phase += step;
            if (phase >= 1)
                phase -= 1;
            // edge is above 0 only within one step of the jump. With a step of 0.01, phase 0.998
            // has value 0.996 and edge 0.8, which gives 0.356; phase 0.002 gives -0.356.
            float value = 2 * phase - 1, edge = 1 - Math.Min(phase, 1 - phase) / step;
            // Smooths the jump of the saw wave, which would add false pitches.
            if (edge > 0)
                value += phase < step ? edge * edge : -edge * edge;
            sample += value * singer.Volume;
        }
        singer.Phase = phase;
    }

    /// <summary>Adds a sine. A second one, <paramref name="ratio"/> times as fast, may change its pitch.</summary>
    private static void AddSine(ref Singer singer, Span<float> samples, float step, float ratio, float depth)
    {
        float phase = singer.Phase;
        foreach (ref float sample in samples)
        {
            phase += step;
            singer.Shaker += step * ratio;
            float shaken = depth > 0 ? depth * MathF.Sin(MathF.Tau * singer.Shaker) : 0;
            sample += singer.Volume * MathF.Sin(MathF.Tau * phase + shaken);
        }
        // Whole cycles don't change a sine, and dropping them keeps the float precise in long
        // notes.
        singer.Phase = phase % 1;
        singer.Shaker %= 1;
    }

    private static void Speak(Span<float> samples, (Filter Filter, float Volume)[] formants)
    {
        foreach (ref float sample in samples)
        {
            float spoken = 0;
            foreach (ref (Filter Filter, float Volume) formant in formants.AsSpan())
                spoken += formant.Filter.Next(sample) * formant.Volume;
            sample = spoken;
        }
    }

    private void Cut(Span<float> samples, float time)
    {
        // Three values let the cutoff approach its goal: from 2,000 to 500 Hz with 0.2 s, it is at
        // about 1,052 after 0.2 s. A single value stays as the constructor set it.
        if (_layer.Cutoff is [float from, float to, float seconds])
            _filter.Tune(to + Fade(from - to, seconds, time));
        foreach (ref float sample in samples)
            sample = _filter.Next(sample);
    }

    private void Shape(Span<float> samples)
    {
        float attack = _layer.Attack * Synthesizer.Rate, length = _length * Synthesizer.Rate, fade = FadeSeconds * Synthesizer.Rate;
        float decay = Fall(_layer.Decay), release = Fall(_layer.Release);
        (float flutter, float depth) = _layer.Flutter is [float changes, float most] ? (changes / Synthesizer.Rate, most) : (0, 0);
        foreach (ref float sample in samples)
        {
            // _decay stays 1 during the attack, so the fall begins at the full volume where the
            // rise ends, without a jump.
            float loudness = _layer.Sustain + (1 - _layer.Sustain) * _decay;
            if (_at < attack)
                loudness = (1 - MathF.Cos(MathF.PI * _at / attack)) / 2;
            else
                _decay *= decay;
            if (_at > length)
                loudness *= _release *= release;
            // Decay and release still leave a remainder, so the last 240 samples go down in a
            // straight line to 1/240.
            if (Samples - _at < fade)
                loudness *= (Samples - _at) / fade;
            if (depth > 0)
                loudness *= 1 - depth * Flutter(flutter);
            sample *= loudness;
            _at++;
        }
    }

    private float Flutter(float step)
    {
        // _flutterAt begins at 1, so the first call already starts from the value drawn in the
        // constructor and draws a new goal.
        if ((_flutterAt += step) >= 1)
            (_flutterAt, _flutterFrom, _flutterTo) = (_flutterAt - 1, _flutterTo, (1 + _chance.Next()) / 2);
        return _flutterFrom + (_flutterTo - _flutterFrom) * _flutterAt * _flutterAt * (3 - 2 * _flutterAt);
    }

    /// <summary>The factor for each sample of a tone that loses 60 dB, and so dies away, within some seconds.</summary>
    private static float Fall(float seconds) => MathF.Pow(0.001f, 1 / (seconds * Synthesizer.Rate));

    private struct Singer
    {
        public float Cents, Phase, Shaker, Sway, Volume;
    }

    /// <summary>A struck tone that dies away. Worked out as a point that moves around a circle and inwards.</summary>
    private struct Partial(float hz, float volume, float seconds)
    {
        /// <summary>
        /// Each sample turns the point by hz / Rate of a circle and shrinks it, which saves a sine
        /// per sample. _y, the part that is heard, begins at 0, so the tone starts without a click.
        /// </summary>
        private readonly float _cos = Fall(seconds) * MathF.Cos(MathF.Tau * hz / Synthesizer.Rate), _sin = Fall(seconds) * MathF.Sin(MathF.Tau * hz / Synthesizer.Rate);
        private float _x = volume, _y;

        public void Add(Span<float> samples)
        {
            foreach (ref float sample in samples)
            {
                sample += _y;
                (_x, _y) = (_x * _cos - _y * _sin, _x * _sin + _y * _cos);
            }
        }
    }
}
