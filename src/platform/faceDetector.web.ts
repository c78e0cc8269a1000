import { type NeuralNetwork, nets, tf } from '@vladmandic/face-api';

export { detectAllFaces, TinyFaceDetectorOptions } from '@vladmandic/face-api';

/** Loads the weights of a model from a file. The manifest says how they are stored there. */
async function loadModel(
  model: NeuralNetwork<unknown>,
  [{ weights }]: [{ weights: tf.io.WeightsManifestEntry[] }],
  file: string,
): Promise<void> {
  const response = await fetch(file);
  if (!response.ok) throw new Error(`${file}: ${response.status}`);
  model.loadFromWeightMap(tf.io.decodeWeights(await response.arrayBuffer(), weights));
}

export async function loadModels(): Promise<void> {
  await Promise.all([
    loadModel(
      nets.tinyFaceDetector,
      require('@vladmandic/face-api/model/tiny_face_detector_model-weights_manifest.json'),
      require('@vladmandic/face-api/model/tiny_face_detector_model.bin'),
    ),
    loadModel(
      nets.faceLandmark68TinyNet,
      require('@vladmandic/face-api/model/face_landmark_68_tiny_model-weights_manifest.json'),
      require('@vladmandic/face-api/model/face_landmark_68_tiny_model.bin'),
    ),
    loadModel(
      nets.faceExpressionNet,
      require('@vladmandic/face-api/model/face_expression_model-weights_manifest.json'),
      require('@vladmandic/face-api/model/face_expression_model.bin'),
    ),
  ]);
}
